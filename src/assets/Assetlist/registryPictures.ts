import { format } from 'date-fns/format';

import { markDeleted } from '@/capture/media/mediaCache';
import { saveRegistryMedia } from '@/capture/media/mediaStore';
import type { PhotoSpec } from '@/capture/photos/photoSpec';
import { readStored } from '@/platform/storage';
import { post, type Answer } from '@/shell/service';
import type { Id, MediaListRow } from '@/shell/store/records';
import { AppConfig } from '@/shell/tables/AppConfig';

const form = 43;

/** These records take the time without leading zeros. */
const recordTime = () => format(new Date(), 'y-M-d H:m:s');

const filterColumns = `
  AdminImageIDPK ImageCode ImageName ImgActualSize ImgCompressSize ImageSource ImgPath ImgType TransType IsDefault IsDraft Remarks
  TransID ModFormID TransTypeID IsActive DeleStat CreatedUserID CreatedTtm CreatedTtmType CreatedTtmBetween UpdatedTtm EmployeeID
  EmployeeCode FirstName UserCode UserName`
  .trim()
  .split(/\s+/);

/** The first ten stored pictures of an asset. */
export async function LoadRegistryImages(assetId: Id): Promise<Answer<MediaListRow>> {
  const data = {
    ...Object.fromEntries(filterColumns.map((name) => [`${name}_varchar`, null])),
    TransID_varchar: assetId,
    ModFormID_varchar: form,
    PageIndex_int: 1,
    PageSize_int: 10,
    Type_varchar: 'AdminImageID',
    OrderByType_varchar: null,
    SortOrder_varchar: null,
    UserGroupKey_int: null,
    UserAccessKey_int: null,
  };
  const answer = await post<MediaListRow>(AppConfig.admincall, { data });
  // Photo lists are filled by image code, but this one shows pictures of every code.
  return { ...answer, rows: answer.rows.map((row) => ({ ...row, ImageCode: '' })) };
}

/** Marks a stored picture as inactive. Unlike the save, this record's names have no type suffixes. */
async function RemoveAssetImage({ AdminImageIDPK, ImageName, TransID }: MediaListRow): Promise<Answer<unknown>> {
  markDeleted(AdminImageIDPK, Infinity);
  const user = await readStored('UserID');
  const time = recordTime();
  const record = {
    AdminImageIDPK,
    ImageCode: '',
    ImageName,
    ImgActualSize: '',
    ImgCompressSize: '',
    ImageSource_image: '',
    ImgPath: '',
    ImgType: ImageName.split('.').pop(),
    TransType: '',
    IsDefault: 0,
    IsDraft: true,
    Remarks: '',
    TransID,
    ModFormID: form,
    TransTypeID: 0,
    IsActive: false,
    DeleStat: false,
    CreatedUserID: user,
    CreatedTtm: time,
    UpdatedUserID: user,
    UpdatedTtm: time,
  };
  const answer = await post('AdminImageRegistry_Save/', { data: [record] });
  markDeleted(AdminImageIDPK, answer.ok ? performance.now() : undefined);
  return answer;
}

/** Camera pictures, stored at once and as taken. The caller passes the list request, so that it can show its progress. */
export const registryPhotos = (list: typeof LoadRegistryImages): PhotoSpec<'pictures'> => ({
  form,
  standalone: true,
  emptyAnswerClears: true,
  service: {
    list,
    save: (medium) => saveRegistryMedia({ ...medium, first: false, typeId: 0, time: recordTime() }),
    remove: RemoveAssetImage,
  },
  lists: {
    pictures: {
      field: 'Assetimages',
      code: '',
      prefix: '',
      text: () => 'Add Asset Images',
      title: 'Asset Images',
      removeTitle: 'Remove Asset Image',
      removeText: 'Do you want to remove this asset image ?',
      original: true,
      toAlbum: true,
      cameraOnly: true,
    },
  },
});
