namespace Quillmarsh.Game;

/// <summary>One purchase that the server has to confirm before its goods are handed over.</summary>
public class IapSignatureCheck(string sku, string orderId, string json, TrackingEvent tracking,
    Action<IapSignatureCheck> onSuccess, Action<string, int> onError)
{
    private const int NO_CODE = 0;

    public string sku { get; } = sku;
    public string orderId { get; } = orderId;

    /// <summary>The receipt as the shop wrote it.</summary>
    public string json { get; } = json;
    public TrackingEvent tracking { get; } = tracking;

    /// <summary>Asks the server; exactly one of the two outcomes follows.</summary>
    public void Verify()
    {
        if (RemoteSaves.instance is { } client)
            client.VerifyReceipt(this);
        else
            Error("no game server");
    }

    /// <summary>The server has accepted the receipt, and the record holds it.</summary>
    public void Success() => onSuccess(this);

    /// <summary>The server has refused the receipt, or was not reached.</summary>
    public void Error(string reason) => onError(reason, NO_CODE);

    public override string ToString() => $"sku({sku}) order({orderId})";
}
