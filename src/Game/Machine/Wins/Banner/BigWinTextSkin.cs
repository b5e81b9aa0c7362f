using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The look of banners: which label goes with which win. On a label: the parts that the banner fills.
/// </summary>
public class BigWinTextSkin : Component
{
    /// <summary>True places the whole skin with the label inside it; false, only the label.</summary>
    public bool _generic;
    public RangedLabel[] _labels = [];
    public RangedLabel[] _freeSpinsLabels = [];

    /// <summary>The label for texts.</summary>
    public RangedLabel? _specificLabel;

    /// <summary>A spin's banner begins with the lowest label and takes the next when its number gets there.</summary>
    public bool _risesWithCount;

    /// <summary>Darkens the machine behind the banner.</summary>
    public bool _useFader;

    /// <summary>Darkens with the skin's own picture and power in place of the usual ones.</summary>
    public bool _useCustomFader;
    public Sprite? _customFaderSprite;
    public float _faderPower = 0.4f;

    /// <summary>Puts the skin's own darkening at the depth, layer and order that the next fields name.</summary>
    public bool _customFaderDoSetup;
    public float _customFaderZPos;
    public string _customFaderSortingLayer = "Default";
    public int _customFaderOrderInLayer;

    /// <summary>Carries the amount.</summary>
    public Node? _normalPanel;
    public Label? _creditText;
    public TextBoxProxy? _messageBox;

    /// <summary>Tells of the diamonds that a big win brings in a tournament.</summary>
    public Node? _gemPanel;
    public Label? _gemText;

    /// <summary>Tells how much of a total is in the balance already.</summary>
    public Label? _paidBeforeText;

    /// <summary>Heard when the label is placed.</summary>
    public SoundClip? _sound;

    /// <summary>Switched on when the number stands.</summary>
    public Node? _countedEffect;

    /// <summary>Switched on when a tap is waited for.</summary>
    public Node? _collectButton;

    /// <summary>The heading of a total, and what it says after a bonus game.</summary>
    public Picture? _words;
    public Sprite? _bonusGameWords;

    /// <summary>The label for wins from one multiple of the bet to below another; -1 leaves a side open.</summary>
    public class RangedLabel
    {
        public int _begin = -1;
        public int _end = -1;
        public Template? _instantiatedObjectPrefab;

        internal bool Covers(double winWager) =>
            (_begin == -1 || _begin <= winWager) && (_end == -1 || winWager < _end);
    }

    /// <summary>The label for a spin that won so many bets.</summary>
    public RangedLabel? GetRangedLabel(double winWager) => GetRangedLabelFromLabels(winWager, _labels);

    /// <summary>The label for a total of so many bets.</summary>
    public RangedLabel? GetRangedFreeSpinsLabel(double winWager) =>
        GetRangedLabelFromLabels(winWager, _freeSpinsLabels);

    /// <summary>Shows the diamonds' line, if it has one.</summary>
    public void ShowBonusGems(string text)
    {
        _gemText?.Text = text;
        _gemPanel?.Active = _gemText != null;
    }

    internal void ShowPaidBefore(double coins)
    {
        _paidBeforeText?.Node.Active = coins > 0;
        _paidBeforeText?.SetNumber(coins, "INCLUDES ", " PAID ON YOUR LAST VISIT");
    }

    internal void ShowCounted() => _countedEffect?.Active = true;

    internal void ShowBonusGameWords() => _words?.Sprite = _bonusGameWords;

    internal void ShowOwnWords(Sprite words)
    {
        if (_words == null)
            return;
        var width = _words.LocalBounds.Width;
        _words.Sprite = words;
        _words.Size = words.Size * width / words.Size.X;
    }

    // Three labels are the three tiers, whose steps each machine sets for itself.
    private static RangedLabel? GetRangedLabelFromLabels(double winWager, RangedLabel[] labels)
    {
        if (labels.Length == 3 && ReelSpinManager.instance.OrNull()?._reelSpinList is { } list)
        {
            if (winWager > list._epicWinAmount)
                return labels[2];
            if (winWager > list._megaWinAmount)
                return labels[1];
            // Wins too small for the announcer go by the labels' own ranges.
            if (winWager > list._randomExclamationAmount)
                return labels[0];
        }
        foreach (var label in labels)
            if (label.Covers(winWager))
                return label;
        return null;
    }
}
