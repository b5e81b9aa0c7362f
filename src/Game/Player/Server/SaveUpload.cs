using System.Text;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>One record on its way to the server, with what the game wants to hear in return.</summary>
internal sealed class SaveUpload(string json, int randomId, string checkSum, bool getTuningData)
{
    private readonly double _start = Time.Now;

    public int RandomId => randomId;
    public bool WantsTuning => getTuningData;
    public bool WantsPromos { get; } = Neighbours.PromosDue;
    public bool WantsGifts { get; } = Time.Now >= RemoteSaves.instance!._nextGiftCheckTime;
    public double Seconds => Time.Now - _start;

    /// <summary>Data version, checksum, one byte for each wish, then the record.</summary>
    public byte[] Body() =>
    [
        DataVersion.CURRENT,
        .. Encoding.UTF8.GetBytes(checkSum),
        Flag(getTuningData),
        (byte)(!WantsPromos ? 0 : Neighbours.PromosInTest ? 2 : 1),
        Flag(Neighbours.NeedsPiggyBank),
        Flag(RemoteSaves._firstSave),
        Flag(RemoteSaves.instance!._getTournaments),
        Flag(WantsGifts),
        Flag(PredefinedReelIndexController.NeedsPredefinedReelIndexes()),
        .. Encoding.UTF8.GetBytes(json),
    ];

    /// <summary>The same record again, with wishes of the present moment.</summary>
    public SaveUpload Again() => new(json, randomId, checkSum, getTuningData);

    private static byte Flag(bool set) => (byte)(set ? 1 : 0);
}
