using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class RegularWinMessages
{
    private const float WORD_MOVES = 0.3f;
    private const float WORD_STAYS = 2;
    private const float COUNTER_HEIGHT = 80;

    public string[] winTexts = [];
    public Label? _text;

    /// <summary>Pairs of colours, of which each word takes one.</summary>
    public GradientColor[] _textColors = [];

    /// <summary>How far the word moves where a jackpot's counter has its place.</summary>
    public Vector3 _besideJackpot;

    private Vector3 _targetPos;
    private Routine? _word;

    /// <summary>The colours at the top and at the bottom of the letters.</summary>
    public record struct GradientColor(Color color1, Color color2);

    /// <summary>One word of praise; it takes the place of one that is still there.</summary>
    public void ShowRandom()
    {
        if (_text == null || winTexts.Length == 0)
            return;
        _word?.Stop();
        _word = StartRoutine(Praise(_text, Dice.Shared));
    }

    private void PrepareWord()
    {
        if (_text == null)
            return;
        _targetPos = _text.Node.LocalPosition;
        _text.Style = _text.Style.Copy();
        _text.Node.Active = false;
        SlotMachine.instance.OrNull()?.OnBeforeDisable += HideWord;
    }

    protected override void OnDestroyed() => SlotMachine.instance.OrNull()?.OnBeforeDisable -= HideWord;

    // Some machines, and the cabinet, keep their counter elsewhere.
    private bool IsPlaceTaken(Node word)
    {
        var counter = SlotMachine.instance.OrNull()?._uiManagerSlotMachine.OrNull()?._jackpotPos;
        if (counter == null || TournamentDataManager.instance?.ProgressiveTournamentActive() != true)
            return false;
        var height = word.Parent!.ToLocal(counter.Position).Y;
        return Math.Abs(height - _targetPos.Y) < COUNTER_HEIGHT;
    }

    private void HideWord() => _text?.Node.Active = false;

    private IEnumerator Praise(Label word, System.Random random)
    {
        var node = word.Node;
        Tween.Kill(node);
        node.Active = true;
        node.LocalPosition = _targetPos + (IsPlaceTaken(node) ? _besideJackpot : default);
        node.LocalScale = Vector3.One;
        word.Color = Color.White;
        word.Text = winTexts[random.Next(winTexts.Length)];
        if (_textColors.Length > 0)
        {
            var colors = _textColors[random.Next(_textColors.Length)];
            word.Style.Top = colors.color1;
            word.Style.Bottom = colors.color2;
        }
        Enter(word, random.Next(5));
        yield return Wait.Seconds(WORD_STAYS);
        var exit = random.Next(2) == 0 ? node.ScaleTo(0, WORD_MOVES) : word.FadeTo(0, WORD_MOVES);
        yield return exit.Ease(Ease.Linear);
        HideWord();
    }

    // Growing out of nothing comes twice as often as each other way.
    private void Enter(Label word, int way)
    {
        if (way == 0)
            word.Node.MoveLocalYTo(_targetPos.Y - 200, WORD_MOVES).From().Ease(Ease.OutBounce);
        else if (way == 2)
            word.Node.ScaleTo(3, WORD_MOVES).From().Ease(Ease.OutBounce);
        else if (way == 3)
            word.FadeTo(0, WORD_MOVES).From().Ease(Ease.Linear);
        else
            word.Node.ScaleTo(0, WORD_MOVES).From().Ease(Ease.OutBounce);
    }
}
