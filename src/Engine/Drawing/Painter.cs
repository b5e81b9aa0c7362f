namespace Quillmarsh.Engine;

/// <summary>Collects the triangles of one camera's picture and sends them to the device in as few calls as possible.</summary>
public sealed class Painter
{
}
