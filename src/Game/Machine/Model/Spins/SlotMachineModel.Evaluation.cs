namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    /// <summary>What is being worked out right now.</summary>
    public BoardEvaluation _evaluation { get; private set; }

    /// <summary>Sets what is being worked out, until the returned mark is disposed.</summary>
    public EvaluationMark MarkEvaluation(BoardEvaluation evaluation)
    {
        var mark = new EvaluationMark(this, _evaluation);
        _evaluation = evaluation;
        return mark;
    }

    /// <summary>Puts the former mark back.</summary>
    public readonly struct EvaluationMark(SlotMachineModel model, BoardEvaluation former) : IDisposable
    {
        public void Dispose() => model._evaluation = former;
    }
}
