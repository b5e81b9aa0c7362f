using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Desktop;

/// <summary>Lets the logo breathe on the title screen.</summary>
public sealed class TitleScreen : Component
{
    public Node? _logo;

    protected override void OnStart() => _logo?.ScaleTo(new Vector3(1.04f), 2).Loops(-1, backAndForth: true);
}
