using System.Reflection;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

// A player may have several computers, each with a game of its own that he has left open. All of them run on.
public partial class PlayedGame
{
    private readonly List<Computer> _others = [];
    private Computer _computer = new("first");

    /// <summary>Another id makes the next start one on another device, with the same files.</summary>
    public string DeviceId
    {
        get => _computer.DeviceId;
        set => _computer.DeviceId = value;
    }

    /// <summary>Every line that the game has logged in this run.</summary>
    public List<string> Log => _computer.Log;

    /// <summary>The errors and exceptions that the game has logged in this run.</summary>
    public List<string> Errors => _computer.Errors;

    private string Files => Path.Combine(_folder, _computer.Name);

    private bool IsRunning
    {
        get => _computer.IsRunning;
        set => _computer.IsRunning = value;
    }

    /// <summary>Leaves the game at this computer as it is, and goes to another one, which is new at first.</summary>
    public void SitDownAt(string name)
    {
        if (name == _computer.Name)
            return;
        var next = _others.Find(computer => computer.Name == name) ?? new(name);
        _others.Remove(next);
        _others.Add(_computer);
        SwitchTo(next);
    }

    private void QuitEverywhere()
    {
        Quit();
        foreach (var other in _others)
        {
            SwitchTo(other);
            Quit();
        }
    }

    private void SwitchTo(Computer next)
    {
        var now = UtcNow;
        _computer.Statics = Statics.Changeable.ToDictionary(field => field, field => field.GetValue(null));
        _computer = next;
        if (!next.IsRunning)
        {
            next.LaunchDate = now;
            return;
        }
        foreach (var (field, value) in next.Statics)
            field.SetValue(null, value);
        GameHosts.MoveTo(_address);
    }

    private void RunOthers()
    {
        var own = _computer;
        foreach (var other in _others)
            if (other.IsRunning)
            {
                SwitchTo(other);
                RunFrame();
            }
        if (_computer != own)
            SwitchTo(own);
    }

    private sealed class Computer(string name)
    {
        public string Name => name;
        public List<string> Log { get; } = [];
        public List<string> Errors { get; } = [];
        public List<WebRequest> HeldBack { get; } = [];
        public string DeviceId { get; set; } = Guid.NewGuid().ToString("N");
        public DateTime LaunchDate { get; set; } = Steady.Noon;
        public bool IsRunning { get; set; }
        public Dictionary<FieldInfo, object?> Statics { get; set; } = [];
    }
}
