namespace Quillmarsh.Game;

/// <summary>Asks for a rating.</summary>
public partial class ReviewScreen : FullScreenWindow
{
    public static ReviewScreen? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    public static bool _popUpReview;

    /// <summary>False while a rating that popped up holds the end of the spin.</summary>
    public static bool _finished = true;

    /// <summary>It is time to ask by itself.</summary>
    public static bool ShouldShowPopUpReviewScreen() => false;
}
