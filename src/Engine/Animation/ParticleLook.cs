using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// How particles are born, move and fade. Pairs are lowest and highest of a random value, unless they say otherwise.
/// </summary>
public sealed class ParticleLook
{
    public Sprite[] Sprites { get; set; } = [];
    public int Max { get; set; } = 200;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Seconds of emission; 0 goes on for ever.</summary>
    public float Duration { get; set; }

    public List<ParticleBurst> Bursts { get; set; } = [];
    public Vector2 Life { get; set; } = new(1, 1);
    public Vector2 Speed { get; set; } = new(50, 100);

    /// <summary>Directions in degrees, 0 to the right, 90 upwards.</summary>
    public Vector2 Angle { get; set; } = new(0, 360);

    /// <summary>Particles are born anywhere in this area around the node.</summary>
    public Vector2 Area { get; set; }

    /// <summary>What the speed gains each second, to the right and upwards.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>Share of the speed lost each second.</summary>
    public float Drag { get; set; }

    public Vector2 Size { get; set; } = new(16, 16);
    public Vector2 Spin { get; set; }
    public Vector2 StartAngle { get; set; }
    public Curve? SizeOverLife { get; set; }
    public Curve? AlphaOverLife { get; set; }
    public Color[] Colors { get; set; } = [Color.White];

    /// <summary>True plays the sprite list over each life; otherwise each particle has one sprite by chance.</summary>
    public bool SpritesAreFrames { get; set; }

    /// <summary>Particles stay where they were born when the node moves.</summary>
    public bool WorldSpace { get; set; } = true;
}

public record struct ParticleBurst(float Time, int Count);
