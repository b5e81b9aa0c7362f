namespace Quillmarsh.Game;

/// <summary>What a downloaded file is and how it is kept.</summary>
[Flags]
public enum DownloadFlags
{
    None = 0,
    AssetBundle = 1,
    Texture = 2,

    /// <summary>A picture, treated like any with <see cref="Texture"/>.</summary>
    SpritePacking = 4,

    /// <summary>The name is a complete address of another host.</summary>
    External = 8,

    CacheToDisk = 16,
    CacheToMemory = 32,

    /// <summary>A picture that waits its turn in the queue of large files.</summary>
    DownloadOneAtATime = 64,

    Promo = 128,
    Theme = 256,

    /// <summary>Gives way to anything that the player waits for.</summary>
    Background = 512,

    LobbyCard = 1024,
}
