namespace Quillmarsh.Game;

public partial class PaylineController
{
    /// <summary>One pulse of a win, for everybody who joins in.</summary>
    public class PaylineAnimationState
    {
        /// <summary>The list of wins is shown for the first time.</summary>
        public bool _firstLoop;

        /// <summary>The first win of the list, while the list is shown for the first time.</summary>
        public bool _firstItem;

        /// <summary>The symbols of the win play their animation.</summary>
        public bool _animateIcons = true;

        /// <summary>Counts from 0 at each new win.</summary>
        public int _pulseNumber;
        public Phase _phase;

        /// <summary>The win, when it is shown alone.</summary>
        public PaylineResult? _paylineResult;
    }
}
