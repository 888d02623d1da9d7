/*
 * Offers a printable report for a breakdown. The query returns a link built from the order's id,
 * and the GET path takes the id back out of the file name and draws the PDF from the order's
 * current columns, so nothing is stored.
 */
import { rows } from '../../answers';
import { BadRequest, Page, type Module } from '../../module';
import { findWorkOrder } from './data';

/** A one-page PDF with a line of text for each entry. */
function pdf(lines: readonly string[]): Buffer {
  // Brackets and backslashes delimit or escape PDF strings, so 'Pump (2)' has to become 'Pump
  // \(2\)'. The quote operator moves down 20 points before it writes, which puts the first line at
  // 760.
  const text = `BT /F1 12 Tf 56 780 Td 20 TL ${lines.map((line) => `(${line.replace(/[()\\]/g, '\\$&')}) '`).join(' ')} ET`;
  // An object's number is its position plus one, and the references such as `4 0 R` rely on that
  // order.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  let index = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  objects.forEach((object, position) => {
    // The offset must be noted before the object is appended. The header has nine characters, so
    // the first entry is 0000000009.
    index += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${position + 1} 0 obj\n${object}\nendobj\n`;
  });
  // Latin-1 writes one byte per character; that is why string lengths can serve as byte offsets
  // and as the stream's `/Length`.
  return Buffer.from(`${file}${index}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`, 'latin1');
}

/** The help desk's report of a complaint. Only complaints about an asset have one. */
export const breakdownDocuments: Module = {
  queries: {
    HelpdeskDocument: ({ p1, p2 }, { organisation, base }) => {
      if (p2 !== '1') throw new BadRequest('p2 of a document request is "1"');
      const order = findWorkOrder(organisation, p1);
      return rows(order?.columns.AssetID ? [{ FilePath: `${base}documents/${order.id}.pdf` }] : []);
    },
  },
  paths: {
    'documents/*': {
      method: 'GET',
      headers: 'none',
      answer: ({ organisation, path }) => {
        // A path without digits before `.pdf` gives undefined, which matches no order and ends in
        // the error below.
        const columns = findWorkOrder(organisation, /(\d+)\.pdf$/.exec(path)?.[1])?.columns;
        if (!columns) throw new BadRequest(`There is no document ${path}`);
        const { ComplaintNo, EquipmentName, ComplaintNatureName, RequestDetailsDesc } = columns;
        const lines = [`Help desk report ${ComplaintNo}`, `Asset: ${EquipmentName}`, `Reported: ${ComplaintNatureName}`];
        return new Page(pdf([...lines, String(RequestDetailsDesc ?? '')]), 'application/pdf');
      },
    },
  },
};
