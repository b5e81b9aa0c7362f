namespace Quillmarsh.Game;

/// <summary>One purchase that the server has to confirm before its goods are handed over.</summary>
public class IapSignatureCheck(string sku, string orderId, string json, TrackingEvent tracking, Action<IapSignatureCheck> onSuccess, Action<string, int> onError)
{
    public string sku { get; } = sku;
    public string orderId { get; } = orderId;

    /// <summary>The receipt as the shop wrote it.</summary>
    public string json { get; } = json;
    public TrackingEvent tracking { get; } = tracking;

    public void Verify()
    {
        if (RemoteSaves.instance is { } client)
            client.VerifyReceipt(this);
        else
            Error("no game server");
    }

    public void Success() => onSuccess(this);

    public void Error(string reason) => onError(reason, 0);

    public override string ToString() => $"sku({sku}) order({orderId})";
}
