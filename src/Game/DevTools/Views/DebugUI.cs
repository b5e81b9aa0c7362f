/*
 * Counts textures, audio clips, meshes and materials and writes the totals into one text box.
 * OnUpdate runs a countdown and calls UpdateInfo when it runs out, while automatic updates are on
 * and the panel is active. UpdateInfo and UnloadUnused can also be called directly, which recounts
 * without touching the countdown. Textures and clips come from Census, meshes and materials from a
 * walk of the tree below World.Root.
 */
using System.Runtime.CompilerServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An overlay that counts what is in memory. It exists only while a developer looks at it.</summary>
public sealed partial class DebugUI : Component
{
    private const int MATERIAL_BYTES = 96;

    private static readonly string[] UNITS = ["B", "KB", "MB", "GB", "TB"];

    /// <summary>One thing in memory.</summary>
    public sealed record Entry(string _name, long _size, object _userData);

    public TextBoxProxy _infoText = null!;
    public Node _mainPanel = null!;
    public float _updateInterval = 2;
    public bool _autoUpdate = true;

    /// <summary>Seconds until the next count.</summary>
    private float _lastUpdateTime;

    /// <summary>
    /// Runs the whole census again on each read, so a caller that needs both count and size should
    /// keep the list.
    /// </summary>
    private static List<Entry> Textures =>
        [.. Census.Of<Texture>()
            .Where(texture => !texture.IsDisposed)
            .Select(texture => new Entry(texture.Name, texture.Bytes, texture))];

    private static List<Entry> AudioClips =>
        [.. Census.Of<AudioClip>().Select(clip => new Entry(clip.Name, clip.Bytes, clip))];

    private static List<Entry> Meshes =>
        World.Root.GetAllBelow<MeshView>(includeHidden: true)
            .ConvertAll(mesh => new Entry(mesh.Name, BytesOf(mesh), mesh));

    /// <summary>
    /// A material shared by several renderers counts once, under the name of the first renderer
    /// found.
    /// </summary>
    private static List<Entry> Materials =>
        [.. World.Root.GetAllBelow<Renderer>(includeHidden: true)
            .Where(user => user.Material != null)
            .DistinctBy(user => user.Material)
            .Select(user => new Entry($"{user.Name} ({user.Material!.Shader})", MATERIAL_BYTES, user.Material))];

    private static int BytesOf(MeshView mesh) =>
        mesh.Points.Count * Unsafe.SizeOf<MeshPoint>() + mesh.Triangles.Count * sizeof(ushort);

    /// <summary>A number of bytes in the greatest unit that it fills.</summary>
    public static string GetSizeString(long length)
    {
        // Climbs while at least one whole next unit fits: 1536 >> 10 is 1, so KB; 1536 >> 20 is 0,
        // so it stops there and gives 1536 / 1024 = 1.5 KB. The length check keeps huge values in
        // TB.
        var unit = 0;
        while (unit < UNITS.Length - 1 && (length >> (10 * (unit + 1))) > 0)
            unit++;
        return $"{Math.Round(length / Math.Pow(1024, unit), 2)} {UNITS[unit]}";
    }

    protected override void OnUpdate()
    {
        if (!_autoUpdate || !_mainPanel.Active)
            return;
        // Starts at zero, so the first active frame counts at once; while the panel is folded the
        // countdown stands still.
        _lastUpdateTime -= Time.UnscaledDelta;
        if (_lastUpdateTime > 0)
            return;
        _lastUpdateTime = _updateInterval;
        UpdateInfo();
    }

    /// <summary>Counts anew what is in memory.</summary>
    [Bindable]
    public void UpdateInfo()
    {
        var textures = Textures;
        var clips = AudioClips;
        _infoText.text = $"<b>Audio</b>\n  audios: {clips.Count} / {SizeOf(clips)} \n\n"
            + $"<b>Graphics</b>\n  tex: {textures.Count} / {SizeOf(textures)} \n"
            + $"  meshes: {Meshes.Count}\n  materials: {Materials.Count}\n";

        static string SizeOf(List<Entry> entries) => GetSizeString(entries.Sum(entry => entry._size));
    }

    [Bindable]
    public void ToggleAutoUpdate(bool val) => _autoUpdate = val;

    /// <summary>Frees what nothing uses.</summary>
    [Bindable]
    public void UnloadUnused()
    {
        Assets.ReleaseUnused();
        GC.Collect();
        // Recounts now, so that the text shows what was freed without waiting for the countdown.
        UpdateInfo();
    }

    /// <summary>Folds the overlay away, or out again.</summary>
    [Bindable]
    public void Toggle() => _mainPanel.Active = !_mainPanel.Active;

    [Bindable]
    public void Close() => Node.Destroy();
}
