/*
 * Alternates two texts by a clock that OnUpdate advances with the frame time and sets back to 0
 * once both spans are over; StartRotation restarts it.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows two messages in turn, each for its own time.</summary>
public class TextMessageRotator : Component
{
    public float _message1Time = 3;
    public float _message2Time = 3;
    public TextBoxProxy? _letters;

    private string _message1 = "";
    private string _message2 = "";
    private float _currentTime;

    // The first message has yet to be shown.
    private bool _warmStart;

    /// <summary>Begins with the first of two messages.</summary>
    public void StartRotation(string m1, float t1, string m2, float t2)
    {
        _message1 = m1;
        _message1Time = t1;
        _message2 = m2;
        _message2Time = t2;
        _currentTime = 0;
        _warmStart = true;
        OnUpdate();
    }

    protected override void OnEnabled() => _letters?.text = "";

    protected override void OnDisabled() => _letters?.text = "";

    protected override void OnUpdate()
    {
        // Taken before the clock moves, so that the text is written only when the message changes
        // or right after StartRotation.
        var before = ShowsSecond;
        _currentTime += Time.Delta;
        if (_currentTime > _message1Time + _message2Time)
            _currentTime = 0;
        if (ShowsSecond == before && !_warmStart)
            return;
        _warmStart = false;
        _letters?.text = ShowsSecond ? _message2 : _message1;
    }

    /// <summary>
    /// With spans of 3 and 3 the second message shows from 3 to just below 6; at exactly 6 the
    /// first is back.
    /// </summary>
    private bool ShowsSecond => _currentTime >= _message1Time && _currentTime < _message1Time + _message2Time;
}
