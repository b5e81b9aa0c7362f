namespace Quillmarsh.Protocol;

/// <summary>The gifts that wait for a player, with the tournament results that some of them belong to.</summary>
public class FreeGiftResponse : IReadInParts
{
    public List<FreeGifts>? freeGifts;

    /// <summary>The player's tournament results, each under its tournament's key, as JSON.</summary>
    public string? json;
}
