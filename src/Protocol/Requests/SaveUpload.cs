using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>A player's record on its way to the server, with what else the game asks for.</summary>
public class SaveUpload
{
    public const int HEADER_LENGTH = 20;

    public string checksum = "";
    public byte[] record = [];
    public bool tuning;

    /// <summary>0 no, 1 yes, 2 yes, in test mode.</summary>
    public byte promotions;
    public bool piggyBank;

    /// <summary>The server has accepted no save in this run yet.</summary>
    public bool firstSave;
    public bool tournaments;
    public bool gifts;

    /// <summary>Asks where the reels shall stop in coming spins, for editions that leave this to the server.</summary>
    public bool reelStops;

    /// <summary>The body as it is sent.</summary>
    public byte[] ToBytes() =>
    [
        DataVersion.CURRENT,
        .. Encoding.UTF8.GetBytes(checksum),
        Flag(tuning),
        promotions,
        Flag(piggyBank),
        Flag(firstSave),
        Flag(tournaments),
        Flag(gifts),
        Flag(reelStops),
        .. record,
    ];

    /// <summary>The upload behind a body; null when it is too short for one.</summary>
    public static SaveUpload? FromBytes(byte[] body) => body.Length < HEADER_LENGTH ? null : new SaveUpload
    {
        checksum = Encoding.UTF8.GetString(body, 1, ValidatingMessage.CONST_CHECKSUM_LENGTH),
        tuning = body[13] != 0,
        promotions = body[14],
        piggyBank = body[15] != 0,
        firstSave = body[16] != 0,
        tournaments = body[17] != 0,
        gifts = body[18] != 0,
        reelStops = body[19] != 0,
        record = body[HEADER_LENGTH..],
    };

    private static byte Flag(bool value) => value ? (byte)1 : (byte)0;
}
