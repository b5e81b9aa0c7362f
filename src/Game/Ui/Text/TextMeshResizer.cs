using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Scales a text down when it is wider than its place.</summary>
public class TextMeshResizer : Component
{
    public Label? _text;
    public float _fitWidth;

    /// <summary>The scale of a text that fits.</summary>
    public Vector3 _maxSize;

    protected override void OnStart()
    {
        _text ??= Get<Label>();
        if (_maxSize == Vector3.Zero)
            _maxSize = Vector3.One;
        Resize();
    }

    /// <summary>The text's width before any scaling.</summary>
    public float GetTextWidth() => _text?.TextSize.X ?? 0;

    /// <summary>Fits the text as it reads now.</summary>
    [Bindable]
    public void Resize()
    {
        if (!_text.Exists() || _text.Text.Length == 0)
            return;
        var width = GetTextWidth();
        _text.Node.LocalScale = width > _fitWidth ? _maxSize * (_fitWidth / width) : _maxSize;
    }
}
