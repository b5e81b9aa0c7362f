namespace Quillmarsh.Game;

/// <summary>A piece of music as components refer to it; music always goes round.</summary>
public class MusicClip : MixedClip;
