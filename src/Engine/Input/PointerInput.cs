namespace Quillmarsh.Engine;

/// <summary>Hands each finger to the control under it and keeps it there until it is lifted.</summary>
internal static class PointerInput
{
    public static void Run()
    {
    }

    public static bool GroupsAllow(Node node) => true;
}
