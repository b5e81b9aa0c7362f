namespace Quillmarsh.Game;

/// <summary>Keeps one array of each length, for records that are used again and again.</summary>
internal sealed class ArrayShelf
{
    private int[]?[] _byLength = new int[]?[32];

    public int[] Take(int length)
    {
        if (length >= _byLength.Length)
            Array.Resize(ref _byLength, length + 1);
        return _byLength[length] ??= new int[length];
    }
}
