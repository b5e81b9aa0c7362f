/*
 * Keeps a single row of the edit table, so memory grows only with the second text.
 */
namespace Quillmarsh.Game;

/// <summary>How many single-character edits lie between two texts.</summary>
public static class LevenshteinDistance
{
    public static int Compute(string s, string t)
    {
        var row = new int[t.Length + 1];
        for (var j = 0; j <= t.Length; j++) row[j] = j;
        for (var i = 1; i <= s.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= t.Length; j++)
            {
                var substituted = diagonal + (s[i - 1] == t[j - 1] ? 0 : 1);
                // Until the next line, row[j] holds the previous row's value, which the next
                // column needs as its diagonal.
                diagonal = row[j];
                row[j] = Math.Min(substituted, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[t.Length];
    }
}
