/** Texts that several screens show. */
export const CommonMessages = {
  Complaintselect: 'Please select your complaint type',
  Workorderuploaded: 'The Workorder has been Uploaded Successfully',
  Observationcheck: 'Observation details should not be empty',
  Selectrootcause: 'Please Select Rootcause',
  EmptyRootcause: 'There is No RootCause data',
  MaxImageaded: 'maximum 10 images allowed',
  Alreadyexist: 'The Record was already uploaded',
  NoHierarchy: 'No Hierarchy',
  SelectContract: 'Please Select Contract',
  Noapproval: 'No approval process',
  Nomediaimage: 'Images not attached',
  Nomediavideo: 'Video not attached',
  Nomediaaudio: 'Audio not attached',
  statusupdate: 'Status updated successfully',
} as const;
