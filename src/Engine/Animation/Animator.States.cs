namespace Quillmarsh.Engine;

public sealed partial class Animator
{
    private readonly HashSet<string> _triggers = [];
    private readonly Dictionary<string, float> _numbers = [];

    /// <summary>Fires a transition once; it waits until one that listens to it may happen.</summary>
    [Bindable]
    public void SetTrigger(string name) => _triggers.Add(name);

    public void SetNumber(string name, float value) => _numbers[name] = value;

    private bool ChooseNext()
    {
        if (Set == null)
            return false;
        foreach (var transition in Set.Transitions)
        {
            var beginsHere = string.IsNullOrEmpty(transition.From) || transition.From == Current;
            if (!beginsHere || !IsDue(transition))
                continue;
            if (!string.IsNullOrEmpty(transition.Trigger))
                _triggers.Remove(transition.Trigger);
            Play(transition.To, transition.Blend);
            // It begins in this very frame, and so do its moments.
            _isNew = false;
            if (_clip != null)
                CallMoments(_clip, after: -1, until: 0);
            return true;
        }
        return false;
    }

    private bool IsDue(in AnimationTransition transition)
    {
        if (!string.IsNullOrEmpty(transition.Trigger))
            return _triggers.Contains(transition.Trigger);
        if (string.IsNullOrEmpty(transition.Number))
            return _ended;
        // The number may stay so for long, and must not start the clip anew in each frame.
        if (transition.To == Current)
            return false;
        var value = _numbers.GetValueOrDefault(transition.Number);
        return transition.Below is { } below ? value < below : value > transition.Above;
    }
}
