using System.Diagnostics;

namespace Quillmarsh.Content;

/// <summary>Tells every few seconds how far a long step is; a short one stays silent.</summary>
internal sealed class Progress(string what, int all)
{
    private const double SecondsBetweenLines = 2;

    private readonly Stopwatch _silence = Stopwatch.StartNew();
    private int _done;

    public void Advance(int count = 1)
    {
        lock (_silence)
        {
            _done += count;
            if (_silence.Elapsed.TotalSeconds < SecondsBetweenLines)
                return;
            _silence.Restart();
            Console.WriteLine($"Content: {what} ({_done} of {all})");
        }
    }
}
