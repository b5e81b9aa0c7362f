using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells how many free spins are won or left.</summary>
public partial class SliderFreeSpins : Component
{
    public static SliderFreeSpins? instance;

    public void Hide() => Node.Active = false;

    protected override void OnCreated() => instance = this;
}
