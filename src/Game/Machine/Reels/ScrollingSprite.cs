using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A strip of repeated tiles that moves with the symbols in front of it.</summary>
public sealed class ScrollingSprite : Component
{
    public Picture[] _parts = [];
    public ScrollDirection _scrollDirection = ScrollDirection.Vertical;

    /// <summary>Where the first tile's lower edge stands before the strip has moved, plus 50.</summary>
    public float _targetHeight;

    private float _spriteHeight;
    private float _pos;

    public enum ScrollDirection
    {
        /// <summary>The tiles stand still.</summary>
        Horizontal = 0,

        /// <summary>The tiles move with the reel.</summary>
        Vertical = 1,
    }

    public float _startPos { get; private set; }

    protected override void OnCreated() => _startPos = _pos;

    protected override void OnEnabled()
    {
        Setup();
        ScrollBg(_startPos - _pos);
    }

    /// <summary>Measures the tiles.</summary>
    public void Setup()
    {
        var tile = _parts.FirstOrDefault();
        if (tile?.Sprite is { } sprite)
            _spriteHeight = tile.Size?.Y ?? sprite.Size.Y;
        else
            _spriteHeight = 0;
    }

    /// <summary>Moves the strip down by so many units.</summary>
    public void ScrollBg(float scrollAmount)
    {
        if (!Enabled)
            return;
        _pos += scrollAmount;
        if (_scrollDirection != ScrollDirection.Vertical || _spriteHeight <= 0)
            return;
        // Never negative: a reel that has run upwards would bare the window's foot.
        var shift = _pos - MathF.Floor(_pos / _spriteHeight) * _spriteHeight;
        for (var i = 0; i < _parts.Length; i++)
        {
            var height = _targetHeight + _spriteHeight / 2 - _spriteHeight * i - shift - 50;
            _parts[i].Node.LocalPosition = new Vector3(0, MathF.Floor(height), 0);
        }
    }

    public void Show()
    {
        Node.Active = true;
        Enabled = true;
    }

    public void Hide()
    {
        Enabled = false;
        Node.Active = false;
    }

    /// <summary>Gives every tile the theme's picture.</summary>
    public void ApplySkin(Sprite sprite)
    {
        foreach (var part in _parts)
        {
            part.Node.Active = true;
            part.Sprite = sprite;
        }
    }
}
