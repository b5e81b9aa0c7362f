using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// What the loading panel shows beside a card. Pictures are given by name, so that the lobby loads none of a machine's
/// art.
/// </summary>
public sealed class ThemeSelectorCardExtraData : Component
{
    public string _title = "", _icon = "", _icon2 = "";

    /// <summary>The picture lies on its side, and is turned upright.</summary>
    public bool _titleRotatedInAtlas, _iconRotatedInAtlas, _icon2RotatedInAtlas;
    public string _description = "", _description2 = "";
    public string _bg = "", _bgCorner = "", _bgFade = "";
    public Color _borderColor = Color.White;

    /// <summary>The scale that the card itself takes in the panel.</summary>
    public Vector3 _customScale = Vector3.One;
}
