using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The ages roll under a mark, and come to rest with one of them on it.
public sealed partial class AgeGateScreen
{
    private const int MIN_AGE = 17;

    // The list ends one year before this one.
    private const int MAX_AGE = 101;

    private const float RESTING_SPEED = 60;

    public Label _ageText = null!;
    public float _ageSpacing = 52;
    public ScrollView _scrollArea = null!;

    /// <summary>Holds the lines; at height 0 the first one is under the mark.</summary>
    public Node _content = null!;
    public Color _otherColor = new(0.55f, 0.55f, 0.55f);
    public float _chosenScale = 1.4f;

    private readonly Label[] _texts = new Label[MAX_AGE - MIN_AGE];

    // Of the age under the mark.
    private Color _blueColor;

    // The player has moved the list, and it does not rest on an age yet.
    private bool _isAdrift;

    /// <summary>The age under the mark.</summary>
    public int _currentAge { get; private set; } = MIN_AGE;

    /// <summary>One year less.</summary>
    [Bindable]
    public void UpButtonPressed() => RollTo(_currentAge - 1, seconds: 0);

    /// <summary>One year more.</summary>
    [Bindable]
    public void DownButtonPressed() => RollTo(_currentAge + 1, seconds: 0);

    protected override void OnUpdate()
    {
        if (_scrollArea.IsDragged)
            _isAdrift = true;
        else if (_isAdrift && _scrollArea.Speed.Length() < RESTING_SPEED)
            RollTo(_currentAge, seconds: 0.15f);
    }

    private void BuildList()
    {
        _blueColor = _ageText.Color;
        _content.Box!.Size += new Vector2(0, _ageSpacing * (_texts.Length - 1));
        for (var i = 0; i < _texts.Length; i++)
        {
            var line = _ageText.Node.Clone(_content);
            line.Name = $"{MIN_AGE + i}";
            line.Box!.AnchoredPosition = _ageText.Node.Box!.AnchoredPosition - new Vector2(0, _ageSpacing * i);
            _texts[i] = line.Get<Label>()!;
            _texts[i].Text = i == 0 ? line.Name + " and below" : line.Name;
            Mark(_texts[i], isChosen: i == 0);
        }
        _ageText.Node.Active = false;
        _scrollArea.Scrolled += _ => OnScroll();
    }

    private void OnScroll()
    {
        var index = (int)(_content.Box!.AnchoredPosition.Y / _ageSpacing + 0.5f);
        if (index < 0 || index >= _texts.Length)
            return;
        Mark(_texts[_currentAge - MIN_AGE], isChosen: false);
        Mark(_texts[index], isChosen: true);
        _currentAge = MIN_AGE + index;
    }

    private void Mark(Label line, bool isChosen)
    {
        var scale = isChosen ? _chosenScale : 1;
        line.Color = isChosen ? _blueColor : _otherColor;
        line.Node.LocalScale = new Vector3(scale, scale, 1);
    }

    private void RollTo(int age, float seconds)
    {
        if (age is < MIN_AGE or >= MAX_AGE)
            return;
        _isAdrift = false;
        _scrollArea.ScrollTo(_texts[age - MIN_AGE].Node, seconds);
        OnScroll();
    }
}
