namespace Quillmarsh.Game;

/// <summary>
/// Makes a ball's way through the pegs fit the basket that was drawn for it.
/// Columns are half a basket wide, with 0 in the middle.
/// </summary>
public static class PachinkoPath
{
    /// <summary>
    /// The column of each row's peg, and last the basket's;
    /// it begins as near to the aim as the basket can still be reached from. <paramref name="rows"/> must be even.
    /// </summary>
    public static int[] Find(float aim, int basketColumn, int rows, int edge, Random random)
    {
        var path = new int[rows + 1];
        // The first row has a peg in every second column, counted from the edge.
        var nearest = edge - 2 * (int)MathF.Round((edge - aim) / 2);
        var leftmost = Math.Max(-edge, basketColumn - rows);
        var rightmost = Math.Min(edge, basketColumn + rows);
        path[0] = Math.Clamp(nearest, leftmost, rightmost);
        for (var row = 0; row < rows; row++)
        {
            var column = path[row];
            var bouncesToCome = rows - row;
            var mustGoRight = (bouncesToCome + basketColumn - column) / 2;
            // As likely as the share of the bounces that must go right, so that the pull is spread over the whole way.
            var goesRight = column == -edge || (column < edge && random.Next(bouncesToCome) < mustGoRight);
            path[row + 1] = column + (goesRight ? 1 : -1);
        }
        return path;
    }
}
