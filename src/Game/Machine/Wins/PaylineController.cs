using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows a spin's wins on the reels, one payline after the other.</summary>
public partial class PaylineController : Component
{
    public static PaylineController? instance;

    /// <summary>Where the presentation of one win stands.</summary>
    public partial class PaylineAnimationState
    {
        /// <summary>Counts from 0 at each new win.</summary>
        public int _pulseNumber;
    }

    protected override void OnCreated() => instance = this;
}
