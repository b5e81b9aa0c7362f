using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The tournament beside the reels.</summary>
public partial class TournamentGameUiPanel : Component
{
    public static TournamentGameUiPanel? instance;

    /// <summary>Shows the panel that suits, if any, and makes room for it.</summary>
    public void ShowFor(bool entering, bool progressive) { }

    protected override void OnCreated() => instance = this;
}
