using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What a view of a jackpot must do for the <see cref="JackpotCounterManager"/>.</summary>
public abstract class JackpotCounter : Component
{
    /// <summary>Rolls to an amount within some seconds.</summary>
    public abstract void SetAmount(double amount, float animTime);

    /// <summary>Shows a caption, if it has a place for one.</summary>
    public abstract void SetText(string text);
}
