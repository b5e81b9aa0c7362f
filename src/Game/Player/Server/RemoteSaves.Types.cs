namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    public enum ServerType
    {
        Prod, Dev, Local, Unset, Stage,
    }

    /// <summary>Variants of the content host; they only appear in reports.</summary>
    public enum S3ServerType
    {
        S3, S3web, Cloudfront, END,
    }

    /// <summary>
    /// What a log dump is sent for: any error, or an exception whose text names an OOSException ("out of sync").
    /// </summary>
    public enum LogDumpType
    {
        None, GenericError, OOS,
    }

    public enum RegisterSocialNetworkResponse
    {
        Error, RegisteredGuid, FoundExistingGuid,
    }
}
