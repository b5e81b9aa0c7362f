using System.Numerics;
using Raylib_cs;

namespace Quillmarsh.Engine.Raylib;

/// <summary>
/// The device's programs, compiled at start: one for each shader, one for each size of a texture, and one for plain
/// areas.
/// </summary>
internal sealed class Shaders
{
    // Places come multiplied by their distance, the third number; the device divides by it, for the perspective.
    private const string Corners = """
        #version 330
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec2 texturePlace;
        layout(location = 2) in vec4 cornerColor;
        layout(location = 3) in vec2 cornerValues;
        out vec2 uv;
        out vec4 color;
        out vec2 values;
        void main()
        {
            uv = texturePlace;
            color = cornerColor;
            values = cornerValues;
            gl_Position = vec4(place.xy, 0.0, place.z);
        }
        """;

    private const string Head = """
        #version 330
        in vec2 uv;
        in vec4 color;
        in vec2 values;
        out vec4 result;
        uniform sampler2D page;
        uniform vec4 settings;
        uniform vec4 colorA;
        uniform vec4 colorB;
        uniform vec4 colorC;

        // The device would take a smaller size of the page too early and blur what is shown a little smaller.
        vec4 drawing() { return texture(page, uv, -0.5); }

        """;

    private const string Area = "void main() { result = color; }";

    private const string Plain = "void main() { result = drawing() * color; }";

    private static string Halved(int times) => $"void main() {{ result = textureLod(page, uv, {times}.0) * color; }}";

    // Red holds the distance near the letter's edge, alpha the one further out. The values are slope and offset of
    // the letter's alpha; a negative slope takes the distance further out.
    private const string Text = """
        void main()
        {
            vec2 distances = texture(page, uv).ra;
            float ink = values.x > 0.0 ? distances.x * values.x : distances.y * -values.x;
            result = color * clamp(ink + values.y, 0.0, 1.0);
        }
        """;

    // Turns colours around the grey axis; settings.x is the share of a full turn.
    private const string HueShift = """
        void main()
        {
            vec4 texel = drawing() * color;
            float angle = settings.x * 6.2831853;
            vec3 axis = vec3(0.57735027);
            vec3 turned = texel.rgb * cos(angle) + cross(axis, texel.rgb) * sin(angle)
                + axis * dot(axis, texel.rgb) * (1.0 - cos(angle));
            result = vec4(clamp(turned, 0.0, texel.a), texel.a);
        }
        """;

    private const string ThreeColors = """
        void main()
        {
            vec4 texel = drawing();
            float light = dot(texel.rgb, vec3(0.299, 0.587, 0.114)) / max(texel.a, 0.001);
            vec4 tone = light < 0.5 ? mix(colorA, colorB, light * 2.0) : mix(colorB, colorC, light * 2.0 - 1.0);
            result = vec4(tone.rgb * tone.a, tone.a) * texel.a * color;
        }
        """;

    // The settings are the band's place, width and slant; the values tell where in the picture the pixel lies, 0..1.
    private const string Band = """
        void main()
        {
            vec4 texel = drawing() * color;
            float way = abs(values.x + (values.y - 0.5) * settings.z - settings.x) / max(settings.y * 0.5, 0.001);
            float light = 1.0 - smoothstep(0.0, 1.0, way);
            result = vec4(min(texel.rgb + colorA.rgb * colorA.a * light * texel.a, texel.a), texel.a);
        }
        """;

    private readonly Dictionary<Shader, Program> _programs = [];
    private readonly Program _area = new(Area);
    private readonly Program[] _halved = [.. Enumerable.Range(0, DrawCall.MostHalvings + 1)
        .Select(times => new Program(Halved(times)))];
    private uint _current;

    public Shaders()
    {
        _programs[Shader.Plain] = new Program(Plain);
        _programs[Shader.Text] = new Program(Text);
        _programs[Shader.HueShift] = new Program(HueShift);
        _programs[Shader.ThreeColors] = new Program(ThreeColors);
        _programs[Shader.Band] = new Program(Band);
    }

    /// <summary>Makes the next triangles use a call's shader with its material's values.</summary>
    public void Use(in DrawCall call)
    {
        var program = ProgramFor(call);
        if (_current != program.Id)
        {
            _current = program.Id;
            Rlgl.EnableShader(_current);
        }
        if (call.Material is not { } material)
            return;
        program.Set(program.Settings, material.Values);
        program.Set(program.ColorA, Vector(material.ColorA));
        program.Set(program.ColorB, Vector(material.ColorB));
        program.Set(program.ColorC, Vector(material.ColorC));
    }

    public void End()
    {
        Rlgl.DisableShader();
        _current = 0;
    }

    private Program ProgramFor(in DrawCall call)
    {
        if (call.Texture == 0 && call.Shader == Shader.Plain)
            return _area;
        if (call.Halvings == DrawCall.AnyHalvings)
            return _programs[call.Shader];
        // Only plain calls ask for a certain size.
        return _halved[call.Halvings];
    }

    private static Vector4 Vector(Color color) => new(color.R, color.G, color.B, color.A);

    private sealed class Program
    {
        /// <summary>The library's number for the type vec4.</summary>
        private const int FourNumbers = 3;

        public Program(string code)
        {
            Id = Raylib_cs.Raylib.LoadShaderFromMemory(Corners, Head + code).Id;
            Settings = Find("settings");
            ColorA = Find("colorA");
            ColorB = Find("colorB");
            ColorC = Find("colorC");
        }

        public uint Id { get; }
        public int Settings { get; }
        public int ColorA { get; }
        public int ColorB { get; }
        public int ColorC { get; }

        public unsafe void Set(int place, Vector4 value)
        {
            // Below 0 the program has no use for the value.
            if (place >= 0)
                Rlgl.SetUniform(place, &value, FourNumbers, 1);
        }

        private unsafe int Find(string name)
        {
            using var text = name.ToUtf8Buffer();
            return Rlgl.GetLocationUniform(Id, text.AsPointer());
        }
    }
}
