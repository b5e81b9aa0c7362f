using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Greets each bonus symbol that lands, and sends a spark from it to light the next emblem.</summary>
public sealed class BonusEmblemsView : Component
{
    private const float GREETING_TIME = 0.7f;

    public TripleJackpotSymbolEffect _tripleSymbolEffect = null!;

    /// <summary>Holds a <see cref="FlyingSpark"/>.</summary>
    public Template _spark = null!;

    /// <summary>The emblems, with the clips "lit", "pulse" for when all are, and the default one at rest.</summary>
    public Animator[] _emblems = [];

    private SlotMachine? _slotMachine;
    private int _landed;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnReelStop += Greet;
        _slotMachine?.OnResetForSpin += StopAllRoutines;
        _slotMachine?.OnSpinStart += Rest;
        _slotMachine?.OnBeforeDisable += StopAllRoutines;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnReelStop -= Greet;
        _slotMachine?.OnResetForSpin -= StopAllRoutines;
        _slotMachine?.OnSpinStart -= Rest;
        _slotMachine?.OnBeforeDisable -= StopAllRoutines;
    }

    private void Greet(int reel)
    {
        foreach (var cell in ReelManagerView.instance!.GetSymbols(reel, includeExtra: false) ?? [])
            if (cell._SymbolValue == SymbolValue.Hi_Bonus && _landed < _emblems.Length)
            {
                // The machine greys the emblems when the next spin begins.
                _slotMachine!._tripleJackpotEffect = _tripleSymbolEffect;
                cell.PlaySpecialSymbolAnimation(GREETING_TIME);
                var emblem = _emblems[_landed];
                _landed++;
                StartRoutine(Light(cell, emblem));
                return;
            }
    }

    private IEnumerator Light(ReelSymbol cell, Animator emblem)
    {
        yield return _spark.Spawn(Node).Get<FlyingSpark>()!.Fly(cell.Node.Position, emblem.Node.Position);
        _tripleSymbolEffect.Animate();
        emblem.Play("lit");
        if (_tripleSymbolEffect._animationCounter < _emblems.Length)
            yield break;
        yield return Wait.Seconds(0.3);
        foreach (var each in _emblems)
            each.Play("pulse", 0.1f);
    }

    private void Rest()
    {
        while (_landed > 0)
        {
            _landed--;
            var emblem = _emblems[_landed];
            emblem.Play(emblem.Set!.Default, 0.2f);
        }
    }
}
