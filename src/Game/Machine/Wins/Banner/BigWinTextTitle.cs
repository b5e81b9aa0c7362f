using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The words of a label, which leave when the banner slides down.</summary>
public class BigWinTextTitle : Component
{
    public void Hide() => Node.ScaleTo(0, 0.4f).Delay(0.1f).Ease(Ease.InBack);
}
