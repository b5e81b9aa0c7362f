/*
 * Bears, moves and draws the particles, which live in the first Count entries of _living; what
 * lies behind them is spare room. OnUpdate moves the living before it emits, so a new particle
 * first ages in the next update. With Look.WorldSpace places and speeds are kept in the world's
 * space, otherwise in the node's, and Emit, Move, Draw and LocalBounds must agree on this.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

public partial class Particles
{
    private const float ToRadians = MathF.PI / 180;

    private struct Particle
    {
        public Vector2 At, Speed;
        public float Age, Life, Size, Angle, Spin;
        public int Sprite;
        public Color Color;
    }

    /// <summary>The rectangle around all living ones, in the node's space.</summary>
    public override Rect LocalBounds
    {
        get
        {
            if (Count == 0)
                return default;
            var min = _living[0].At;
            var max = _living[0].At;
            foreach (ref readonly var particle in _living.AsSpan(0, Count))
            {
                // A whole Size to each side leaves room for turning: at size 16 the corners of the
                // square lie about 11.3 from its middle.
                min = Vector2.Min(min, particle.At - new Vector2(particle.Size));
                max = Vector2.Max(max, particle.At + new Vector2(particle.Size));
            }
            var around = Rect.FromMinMax(min, max);
            return Look.WorldSpace && Matrix4x4.Invert(Node.WorldMatrix, out var toLocal)
                ? Geometry.Bounds(around, toLocal)
                : around;
        }
    }

    private void Emit()
    {
        // At the limit a birth is dropped, not put off.
        if (Count >= Look.Max)
            return;
        // Room doubles from 16 up to the limit: 16, 32, 64, 128, 200 for a Max of 200.
        if (Count == _living.Length)
            Array.Resize(ref _living, Math.Min(Look.Max, Math.Max(16, Count * 2)));
        var (sin, cos) = MathF.SinCos(Pick(Look.Angle) * ToRadians);
        var at = Look.Area * new Vector2(Dice.Shared.NextSingle() - 0.5f, Dice.Shared.NextSingle() - 0.5f);
        var speed = new Vector2(cos, sin) * Pick(Look.Speed);
        var size = Pick(Look.Size);
        if (Look.WorldSpace)
        {
            ref readonly var world = ref Node.WorldMatrix;
            at = Vector2.Transform(at, world);
            // Turned and scaled like the place, but without the node's position, which must not
            // count as speed.
            speed = Vector2.TransformNormal(speed, world);
            // The second row's length is the node's scale in height; a node twice as high bears
            // particles twice the size.
            var heightScale = new Vector2(world.M21, world.M22).Length();
            size *= heightScale;
        }
        // Life stays above 0 because Draw divides the age by it.
        _living[Count++] = new Particle
        {
            At = at,
            Speed = speed,
            Life = Math.Max(Pick(Look.Life), 0.01f),
            Size = size,
            Angle = Pick(Look.StartAngle),
            Spin = Pick(Look.Spin),
            Sprite = Look.Sprites.Length > 0 ? Dice.Shared.Next(Look.Sprites.Length) : 0,
            Color = StartColor
                * (Look.Colors.Length > 0 ? Look.Colors[Dice.Shared.Next(Look.Colors.Length)] : Color.White),
        };
    }

    private static float Pick(Vector2 range) => range.X + (range.Y - range.X) * Dice.Shared.NextSingle();

    private void Move(float seconds)
    {
        // As a power of the time, the loss does not depend on the frame rate: a drag of 0.5 halves
        // the speed in a second, in one step or in sixty.
        var kept = MathF.Pow(Math.Clamp(1 - Look.Drag, 0, 1), seconds);
        var target = Attractor.Exists() ? Attractor.Position : (Vector3?)null;
        if (target is { } place && !Look.WorldSpace)
            target = Node.ToLocal(place);
        // Backwards, because a dead particle's place is filled from the end, with one that has
        // already moved in this step. Going forwards would skip that one.
        for (var i = Count - 1; i >= 0; i--)
        {
            ref var particle = ref _living[i];
            particle.Age += seconds;
            particle.Speed = (particle.Speed + Look.Gravity * seconds) * kept;
            // After gravity and drag but before the step itself, so that the pull already steers
            // this step.
            var arrived = target is { } goal && Attract(ref particle, new Vector2(goal.X, goal.Y), seconds);
            particle.At += particle.Speed * seconds;
            particle.Angle += particle.Spin * seconds;
            if (arrived || particle.Age >= particle.Life)
            {
                // The last one takes its place.
                Count--;
                particle = _living[Count];
            }
        }
    }

    /// <summary>Draws it towards the goal; true when it gets there in this step.</summary>
    private bool Attract(ref Particle particle, Vector2 goal, float seconds)
    {
        var way = goal - particle.At;
        var distance = way.Length();
        var speed = AttractorStrength * particle.Age;
        // Arrival counts within one step's reach, so that particles do not shoot past the goal,
        // and within 1 unit at least, so that the division below never meets a distance of 0.
        if (distance <= Math.Max(speed * seconds, 1))
            return true;
        // The pull wins over the first throw little by little.
        particle.Speed = Vector2.Lerp(particle.Speed, way / distance * speed, Math.Min(1, seconds * 5));
        return false;
    }

    protected internal override void Draw(Painter painter)
    {
        // The places are in the world already; the node's matrix would move them twice.
        if (Look.WorldSpace)
            painter.SetSpace(Matrix4x4.Identity);
        foreach (ref readonly var particle in _living.AsSpan(0, Count))
        {
            var age = particle.Age / particle.Life;
            var sprite = SpriteOf(particle, age);
            var half = new Vector2(particle.Size / 2 * (Look.SizeOverLife?.At(age) ?? 1));
            var middle = Vector2.Zero;
            if (sprite != null)
            {
                // Only the part that is not clear is drawn, in its place within the whole.
                var scale = half * 2 / Math.Max(sprite.Size.X, sprite.Size.Y);
                // The sprite's longer side fills the particle's size. At size 16 a sprite of 64 by
                // 32 has scale 0.25, and a content of 40 by 20 gets half sides of 5 and 2.5.
                half = sprite.Content.Size / 2 * scale;
                middle = (sprite.Content.Center - sprite.Size / 2) * scale;
            }
            var color = particle.Color.WithAlpha(particle.Color.A * (Look.AlphaOverLife?.At(age) ?? 1));
            var (sin, cos) = MathF.SinCos(particle.Angle * ToRadians);
            var x = new Vector2(cos, sin);
            var y = new Vector2(-sin, cos);
            // The axes still have length 1 here, since the middle is scaled already; they are
            // stretched to the half sides only afterwards.
            var at = particle.At + x * middle.X + y * middle.Y;
            x *= half.X;
            y *= half.Y;
            painter.Quad(sprite?.Texture, at - x - y, at + x - y, at + x + y, at - x + y,
                sprite?.Uv ?? default, bottom: color, top: color);
        }
    }

    /// <param name="age">The share of its life that is over.</param>
    private Sprite? SpriteOf(in Particle particle, float age)
    {
        var count = Look.Sprites.Length;
        if (count == 0)
            return null;
        if (!Look.SpritesAreFrames)
            return Look.Sprites[particle.Sprite];
        // With 4 sprites an age of 0.6 gives frame 2; the limit below keeps an age of 1 on the
        // last frame.
        var frame = (int)(age * count);
        return Look.Sprites[Math.Min(frame, count - 1)];
    }
}
