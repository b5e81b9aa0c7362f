using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells that the player's level now opens tournaments.</summary>
public class TournamentUnlockScreen : FullScreenWindow
{
    [Bindable]
    public void PlayOnButtonPressed() => Hide();
}
