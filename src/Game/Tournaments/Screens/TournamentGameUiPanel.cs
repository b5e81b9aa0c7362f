using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What the machine asks of a tournament's panel beside the reels, in an edition that has one.</summary>
public abstract class TournamentGameUiPanel : Component
{
    public static TournamentGameUiPanel? instance;

    /// <summary>The address of somebody's picture on the social network.</summary>
    public static string GetFacebookPicFilename(string facebookId, bool large) =>
        $"{RemoteSaves.SAVE_HOST}/social/picture?id={Uri.EscapeDataString(facebookId)}&type={(large ? "large" : "square")}";

    /// <summary>Shows the panel that suits, if any, and makes room for it.</summary>
    public abstract void ShowFor(bool entering, bool progressive);

    /// <summary>Where points fly to.</summary>
    public abstract Node? GetPointsHitTransform();

    /// <summary>Shows the state's present scores.</summary>
    public abstract void UpdateUi(bool immediately);

    protected override void OnCreated() => instance = this;
}
