namespace Quillmarsh.Server;

/// <summary>Ways in which a server can misbehave; tests and developers switch them on, no request can.</summary>
public sealed class Faults
{
    /// <summary>
    /// How long every request waits before it is looked at; a shorter delay also frees those that wait.
    /// </summary>
    public TimeSpan Delay { get; set; }

    /// <summary>Turns every request away before it is looked at.</summary>
    public bool Unavailable { get; set; }

    /// <summary>Cuts every answer in half.</summary>
    public bool BrokenJson { get; set; }

    /// <summary>Seals answers with a hash that does not fit.</summary>
    public bool WrongHash { get; set; }

    /// <summary>Answers as if another device had asked.</summary>
    public bool OtherDevice { get; set; }

    /// <summary>Answers as if an earlier request had asked.</summary>
    public bool OtherRequest { get; set; }

    /// <summary>Changes the members of answers to saves before they are sealed.</summary>
    public Action<Dictionary<string, object?>>? Spoils { get; set; }

    /// <summary>The address that misbehaves, with all below it.</summary>
    public string Path { get; set; } = "/";

    /// <summary>Whether a request for this address meets the faults.</summary>
    public bool Cover(PathString address) => address.StartsWithSegments(Path.TrimEnd('/'));
}
