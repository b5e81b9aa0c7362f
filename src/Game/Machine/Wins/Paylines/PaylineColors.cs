using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The colours of paylines.</summary>
public class PaylineColors : Component
{
    /// <summary>One for each payline, for themes whose lines differ in colour.</summary>
    public Color[] _colors = [];

    /// <summary>Handed out win by win.</summary>
    public Color[] _colors8 = [];
}
