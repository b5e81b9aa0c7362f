namespace Quillmarsh.Protocol;

/// <summary>The answer to an uploaded save, with everything else that the server has to say.</summary>
public class SaveResponse : EncryptedMessage
{
    public int saveVersion;
    public string? deviceId;
    public GuidResponse? gr;
    public DynamicTuning[]? dt;
    public TuningData? t;
    public PromoInfo[]? p;
    public PiggyBankInfo? b;
    public Tournament[]? tl;
    public FreeGiftResponse? gi;
    public PredefinedReelIndexes[]? ri;
}
