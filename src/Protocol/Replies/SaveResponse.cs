namespace Quillmarsh.Protocol;

/// <summary>The answer to an uploaded save, with everything else that the server has to say.</summary>
public class SaveResponse : EncryptedMessage, IReadInParts
{
    /// <summary>As the save version: the upload was not taken, and the stored record is offered in its place.</summary>
    public const int SERVER_HAS_NEWER_SAVE = -2;

    /// <summary>
    /// How far the save version leaps when another device takes the player over. The game also counts uploads that
    /// failed, and however long it does so offline, a record from before the leap must stay the older one.
    /// </summary>
    public const int VERSIONS_BETWEEN_DEVICES = 20_000;

    public int saveVersion;
    public string? deviceId;

    /// <summary>The player and the save that the server offers; null when it took the upload.</summary>
    public GuidResponse? gr;

    /// <summary>The bent odds of <see cref="t"/> once more, since the game reads them only here.</summary>
    public DynamicTuning[]? dt;
    public TuningData? t;
    public PromoInfo[]? p;
    public PiggyBankInfo? b;
    public Tournament[]? tl;
    public FreeGiftResponse? gi;
    public PredefinedReelIndexes[]? ri;
}
