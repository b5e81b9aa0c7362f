using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// What a machine's template says of its own pick game.
public sealed partial class ProgressivePickGame
{
    /// <summary>The prizes, in bets. There are more places than prizes: the others end the round.</summary>
    public float[] _prizes = [];

    /// <summary>The middle of each box, as drawings of the screen are measured.</summary>
    public Vector2[] _places = [];

    /// <summary>The template of a box, with a <see cref="PickBox"/>.</summary>
    public Template _box = null!;

    /// <summary>Everything that covers the machine.</summary>
    public Group _stage = null!;

    /// <summary>What carries the boxes; it stands in the middle of the screen.</summary>
    public Node _shelf = null!;
    public Label _message = null!;
    public Label _total = null!;

    /// <summary>An onlooker, who plays "cheer" for a prize and "sigh" for the end.</summary>
    public Animator? _host;

    public string _pickText = "";

    /// <summary>Stands before <see cref="_pickText"/> in a game of several rounds: {0} of {1}.</summary>
    public string _roundText = "ROUND {0} OF {1}: ";

    /// <summary>What the message says after the last pick of a round; {0} is the total.</summary>
    public string _endText = "";

    /// <summary>Seconds from the last pick until the other boxes open, and to look at those.</summary>
    public float _endTime = 1.6f;
    public float _lookTime = 1.8f;

    public MusicClip? _music;
    public SoundClip? _dealSound;
    public SoundClip? _openSound;
    public SoundClip? _endSound;

    /// <summary>The sounds of a round's prizes, one after the other; the last repeats.</summary>
    public SoundClip[] _prizeSounds = [];
}
