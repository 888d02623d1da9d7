import { randomUUID } from 'node:crypto';

import type { Module } from '../module';

/** Sign-in, sessions and service tokens. */
export const session: Module = {
  paths: {
    'FPU19S3/': {
      headers: 'none',
      slots: 3,
      answer: ({ organisation, body }) => {
        const person = organisation.sessions.get(String(body.p2));
        if (!person || String(person.id) !== String(body.p1)) return {};
        const id = organisation.tokens.size + 1;
        const name = randomUUID();
        organisation.tokens.set(String(id), { name, person });
        return { TokenIDPK: id, TokenName: name };
      },
    },
  },
};
