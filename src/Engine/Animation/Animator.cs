namespace Quillmarsh.Engine;

/// <summary>Plays clips of keyframes on the nodes below it; a small state machine chooses among them.</summary>
public sealed partial class Animator : Component
{
    // A frame that stops this close to the clip's end has reached it.
    private const float Tolerance = 1e-5f;

    private AnimationClip? _clip;
    private bool _isNew;
    private bool _ended;
    private float _blendLength;
    private float _blendTime;

    /// <summary>The clips by name, and what leads from one to the other.</summary>
    public AnimationSet? Set { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The name of the current clip; empty before the first one and after <see cref="Stop"/>.</summary>
    public string Current { get; private set; } = "";

    /// <summary>Seconds into the current clip; each round of a loop begins again at 0.</summary>
    public float ClipTime { get; set; }

    /// <summary>Raised when a clip that does not loop has ended.</summary>
    public event Action<string>? Ended;

    /// <summary>Starts a clip at its beginning; with a blend time the nodes glide into it.</summary>
    public void Play(string clip, float blend = 0)
    {
        var found = Set?.Clips.GetValueOrDefault(clip);
        if (found == null)
        {
            Log.Warning($"{this} has no clip \"{clip}\"");
            return;
        }
        Current = clip;
        _clip = found;
        ClipTime = 0;
        _isNew = true;
        _ended = false;
        _blendLength = blend;
        _blendTime = 0;
        Bind(found);
    }

    /// <summary>Starts a clip at its beginning, for events of templates.</summary>
    [Bindable]
    public void PlayClip(string clip) => Play(clip);

    /// <summary>Puts the nodes back to where the template had them.</summary>
    [Bindable]
    public void Stop()
    {
        Current = "";
        _clip = null;
        Release();
    }

    public bool Has(string clip) => Set?.Clips.ContainsKey(clip) == true;

    protected internal override void OnStart()
    {
        if (_clip == null && Set != null && Set.Default != "")
            Play(Set.Default);
    }

    // Late in the frame, so that the first picture after Play shows the clip's beginning.
    protected internal override void OnLateUpdate()
    {
        if (_clip == null)
            return;
        Advance(_clip);
        // The next clip glides away from this last picture.
        if (_clip != null)
            Pose(_clip);
        var hasNextBegun = ChooseNext();
        if (hasNextBegun && _clip != null)
            Pose(_clip);
    }

    private void Advance(AnimationClip clip)
    {
        // From before the beginning, so that a moment at 0 counts.
        var from = _isNew ? -1 : ClipTime;
        if (!_isNew)
        {
            ClipTime += Time.Delta * Speed;
            _blendTime += Time.Delta;
        }
        _isNew = false;
        if (ClipTime < clip.Length - Tolerance)
        {
            CallMoments(clip, from, ClipTime);
            return;
        }
        if (clip.Loop && clip.Length > 0)
        {
            CallMoments(clip, from, clip.Length);
            if (clip != _clip)
                return;
            ClipTime %= clip.Length;
            CallMoments(clip, after: -1, ClipTime);
        }
        else if (!_ended)
        {
            _ended = true;
            ClipTime = clip.Length;
            CallMoments(clip, from, clip.Length);
            if (clip == _clip)
                Ended.Raise(Current);
        }
        else
            ClipTime = clip.Length;
    }

    private void CallMoments(AnimationClip clip, float after, float until)
    {
        foreach (var moment in clip.Moments)
        {
            // What a moment calls may have started another clip.
            if (clip != _clip)
                return;
            var isDue = moment.Time > after && moment.Time <= until;
            if (!isDue)
                continue;
            var wasHeard = Node.Send(moment.Call, moment.Text);
            if (!wasHeard)
                Log.Warning($"{this}: nothing can be called by \"{moment.Call}\"");
        }
    }
}
