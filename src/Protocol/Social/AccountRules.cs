namespace Quillmarsh.Protocol;

/// <summary>What game and server both know of the practice network's accounts.</summary>
public static class AccountRules
{
    public const int LONGEST_NAME = 16, SHORTEST_PASSWORD = 6, LONGEST_PASSWORD = 64, PORTRAITS = 8;

    /// <summary>The gift for a player's first login.</summary>
    public const ulong CONNECTION_BONUS = 5000;
    public const string CONNECTION_GIFT = "fb-connect";

    /// <summary>
    /// What is wrong with a new account's name or password, for the player to read; null for nothing.
    /// </summary>
    public static string? Objection(string name, string password)
    {
        // "-101" in the place of a jackpot winner's name tells every game that its account has moved.
        var isName = name.Length is >= 2 and <= LONGEST_NAME
            && name[0] != '-' && name == name.Trim() && name.All(IsOfAName);
        if (!isName)
            return $"A name has 2 to {LONGEST_NAME} letters or digits.";
        if (password.Length is < SHORTEST_PASSWORD or > LONGEST_PASSWORD)
            return $"A password has at least {SHORTEST_PASSWORD} characters.";
        return null;
    }

    /// <summary>A name from anywhere, as far as it is fit for a label; empty when nothing of it is.</summary>
    public static string Shown(string? name) => string.Concat((name ?? "").Where(IsOfAName).Take(LONGEST_NAME)).Trim();

    // The game's font ends with Latin-1.
    private static bool IsOfAName(char letter) =>
        letter <= 'ÿ' && (char.IsLetterOrDigit(letter) || letter is ' ' or '.' or '_' or '-');
}
