namespace Quillmarsh.Game;

/// <summary>The part of the game that asks for a file; each has its own callbacks and its own count of uses.</summary>
public enum DownloadRequestSource
{
    SlotMachine = 0,
    PromoDownload = 1,
    ThemeSelector = 2,
    Retry = 3,
    TournamentsLobby = 4,
    TournamentsHistory = 5,
    TournamentsResults = 6,

    /// <summary>Whoever needs no callbacks or count of its own.</summary>
    Dummy = 7,

    /// <summary>No source: how many stand before it.</summary>
    DownloadRequestSourceCount = 8,

    PromoShow = 9,
}
