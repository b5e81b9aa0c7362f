namespace Quillmarsh.Game;

/// <summary>A bonus game as the model sees it.</summary>
public interface IBonusGame
{
    /// <summary>Draws one whole game for so many plays.</summary>
    IBonusGameResult Decide(SlotMachineModel model, int plays);
}
