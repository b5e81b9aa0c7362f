using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UILobby
{
    /// <summary>Each tile has a place of its own, instead of one in the grid.</summary>
    public bool _useCustomTilesPositions;

    /// <summary>The tiles' own places, in the tiles' order.</summary>
    public Node[] _customTilesPositions = [];

    // Left, top, right, bottom, as in the grid.
    private Vector4 _leastPadding;
    private Vector2 _fullSpacing;

    /// <summary>False on screens that are nearly square.</summary>
    public static bool IsWide => Brain._aspectRatio >= Brain.ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE;

    public LobbyMovementSettings _movementSettings { get; private set; } = new();

    /// <summary>The way from one column to the next.</summary>
    private float Pitch => _tilesGrid.CellSize.X + _tilesGrid.Spacing.X;

    private Vector3 TileScale
    {
        get
        {
            if (IsWide)
                return _config._useCustomScale ? _config._customScale : Vector3.One;
            return _config._useCustomScaleTablet ? _config._customScaleTablet : Vector3.One;
        }
    }

    private void ApplyLayout()
    {
        var view = _scrollRect.Node;
        var box = _scrollRect.Node.Box!;
        var hasOwnPlace = IsWide ? _config._useYPos : _config._useTabletYPos;
        if (hasOwnPlace)
        {
            var y = IsWide ? _config._yPos : _config._tabletYPos;
            _scrollRectShownPos = new(view.LocalPosition.X, y);
            view.LocalPosition = new(_scrollRectShownPos, 0);
        }
        var hasOwnHeight = IsWide ? _config._useHeight : _config._useTabletHeight;
        if (hasOwnHeight)
            box.Size = new(box.Width, IsWide ? _config._height : _config._tabletHeight);
        // Cards in a panel keep to it; those in the open have the whole screen.
        if (box.Width >= Stage.DesignSize.X)
            box.Size = box.Size with { X = box.Width + 2 * Stage.Margin.X };
        var cellSize = _config._useCustomCellSize ? _config._customCellSize : _tilesGrid.CellSize;
        _tilesGrid.CellSize = cellSize * TileScale.AsVector2();
        var hasTabletSpacing = !IsWide && _config._useCustomSpacingTablet;
        _fullSpacing = hasTabletSpacing ? _config._spacingTablet : _config._spacing;
        _tilesGrid.Spacing = _fullSpacing;
        _leastPadding = _config._useCustomPadding ? _config._customPadding : _tilesGrid.Padding;
        var movement = IsWide ? _config._lobbyMovementSettingsPhone : _config._lobbyMovementSettingsTablet;
        _movementSettings = movement ?? new();
        SetUpAnimationTrigger();
    }

    // A list that fits reads like a page, row by row. One that scrolls goes by columns: its beginning shows first. So
    // does one with tall cards, whose second cell lies below the first.
    private void ArrangeTiles()
    {
        var rows = IsEndless ? 1 : Math.Max(1, _config._itemsPerColumn);
        var columns = (_tiles.Count + _placeholders.Count + rows - 1) / rows;
        var width = _scrollRect.Node.Box!.Width;
        _tilesGrid.Spacing = _fullSpacing;
        var areRowsTooWide = rows > 1 && columns * Pitch > width;
        _tilesGrid.ByColumn = _placeholders.Count > 0 || areRowsTooWide;
        // A page that would fit without the gaps between its tiles goes without them.
        var fitsWithGaps = _leastPadding.X + columns * Pitch <= width;
        var fitsWithoutGaps = _leastPadding.X + columns * _tilesGrid.CellSize.X <= width;
        if (!_tilesGrid.ByColumn && !IsEndless && fitsWithoutGaps && !fitsWithGaps)
            _tilesGrid.Spacing = _fullSpacing with { X = 0 };
        _tilesGrid.PerLine = _tilesGrid.ByColumn ? rows : Math.Max(1, columns);
        // Brought into view, cards in the open stop in whole columns, so that none rests half under the tournaments.
        _scrollRect.InSteps = !IsEndless && !_scrollRect.Clips;
        _scrollRect.WheelStep = Pitch;
        var spare = width - columns * Pitch + _tilesGrid.Spacing.X;
        var left = Math.Max(_leastPadding.X, spare / 2);
        var right = spare - left;
        // What scrolls in steps has a whole number of them to its end.
        if (right < 0 && _scrollRect.InSteps)
            right += MathF.Ceiling(-right / Pitch) * Pitch;
        else if (right < 0)
            right = _leastPadding.Z;
        _tilesGrid.Padding = _leastPadding with { X = left, Z = right };
        _tilesGrid.Place();
        _tilesGrid.Get<FitContent>()?.Place();
        // Without an end the tiles keep these places until they are moved round.
        _tilesGrid.Enabled = !IsEndless;
        _scrollRect.Endless = IsEndless;
    }

    private Node PlaceFor(int order)
    {
        if (!_useCustomTilesPositions)
            return _tilesGrid.Node;
        if (order < _customTilesPositions.Length)
            return _customTilesPositions[order];
        Logger.LogError("Not enough tiles positions. Setup it in lobby prefab.");
        return _tilesGrid.Node;
    }
}
