using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the player choose between the save on this device and the one on the server.</summary>
public class CloudSyncDialog : FullScreenWindow
{
    /// <summary>The offered save, and what the player said.</summary>
    public class CloudSyncData
    {
        /// <summary>True takes the server's save.</summary>
        public bool p1;
        public string? newSaveJson;
        public string? newSaveGuid;

        /// <summary>The id of the request that the save came for.</summary>
        public int newSaveRid;
        public int newSaveVersion;
    }

    public static CloudSyncDialog? instance;

    /// <summary>
    /// One label for each line of a save's summary; it shows what follows the line's name. 1 is this device's save,
    /// 2 the server's.
    /// </summary>
    public Label[] _bodyText1 = [];
    public Label[] _bodyText2 = [];

    /// <summary>The card of the save with the higher level gets the finer look, and its flag.</summary>
    public Picture? _card1;
    public Picture? _card2;
    public Sprite? _furtherCard;
    public Node? _flag1;
    public Node? _flag2;

    private Action<CloudSyncData>? _dialogClosedCb;
    private CloudSyncData _cloudSyncData = new();

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    // Saving rests until the player has chosen, so there is no way out but a choice.
    public override bool Advance() => true;

    public void SetData(string bodyText1, string bodyText2, Action<CloudSyncData>? callback, string? newSaveJson,
        string? newSaveGuid, int newSaveRid, int newSaveVersion)
    {
        Show(bodyText1, _bodyText1);
        Show(bodyText2, _bodyText2);
        var lead = Level(_bodyText1).CompareTo(Level(_bodyText2));
        if (lead > 0)
            _card1?.Sprite = _furtherCard;
        else if (lead < 0)
            _card2?.Sprite = _furtherCard;
        _flag1?.Active = lead > 0;
        _flag2?.Active = lead < 0;
        _dialogClosedCb = callback;
        _cloudSyncData = new CloudSyncData
        {
            newSaveJson = newSaveJson,
            newSaveGuid = newSaveGuid,
            newSaveRid = newSaveRid,
            newSaveVersion = newSaveVersion,
        };
    }

    [Bindable]
    public void YesButtonClicked() => Answer(takeServers: true);

    [Bindable]
    public void NoButtonClicked() => Answer(takeServers: false);

    private static void Show(string summary, Label[] labels)
    {
        foreach (var (line, label) in summary.Split('\n').Zip(labels))
            label.Text = line.Split(": ", 2)[^1];
    }

    // the second line of a save's summary
    private static int Level(Label[] lines) =>
        lines.Length > 1 && int.TryParse(lines[1].Text, out var level) ? level : 0;

    private void Answer(bool takeServers)
    {
        if (!CanHide(overrideAdvance: true))
            return;
        _cloudSyncData.p1 = takeServers;
        var answer = _dialogClosedCb;
        _dialogClosedCb = null;
        Hide(overrideAdvance: true);
        answer?.Invoke(_cloudSyncData);
    }
}
