/*
 * Turns request bodies into bytes, a lookup of fields, or typed messages that have passed their
 * checks. Form and Score both build on Fields and then validate the message. Refusals are thrown
 * as BadHttpRequestException, which Guard turns into a status and a line in the log.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Reads what games send and refuses what is damaged.</summary>
internal static class Requests
{
    public const int LargestBody = 4 * 1024 * 1024;

    /// <summary>The whole body.</summary>
    public static async Task<byte[]> Body(HttpContext http)
    {
        using var copy = new MemoryStream();
        await http.Request.Body.CopyToAsync(copy, http.RequestAborted);
        return copy.ToArray();
    }

    /// <summary>The form of most requests.</summary>
    public static async Task<PostForm> Form(HttpContext http)
    {
        var form = PostForm.FromForm(await Fields(http));
        if (!form.ValidateMessage(expectedRandomId: 0) || string.IsNullOrEmpty(form.deviceId))
            throw new BadHttpRequestException("the form does not fit its hash or names no device");
        return form;
    }

    /// <summary>The form of a score.</summary>
    public static async Task<LeaderboardScore> Score(HttpContext http)
    {
        var score = LeaderboardScore.FromForm(await Fields(http));
        var lacksName = string.IsNullOrEmpty(score.g) || string.IsNullOrEmpty(score.k) || string.IsNullOrEmpty(score.d);
        // NaN would pass through Math.Min and Math.Max in Scores.Post and end up as the stored
        // score, so it is stopped here, as are infinities.
        var hasNumbers = double.IsFinite(score.s) && double.IsFinite(score.b);
        if (!score.ValidateMessage(expectedRandomId: 0) || lacksName || !hasNumbers)
            throw new BadHttpRequestException("the score does not fit its hash or is none");
        return score;
    }

    /// <summary>The fields of any form, by name.</summary>
    public static async Task<Func<string, string?>> Fields(HttpContext http)
    {
        // ReadFormAsync throws InvalidOperationException for other content types, which Guard
        // would answer with 500 instead of 400.
        if (!http.Request.HasFormContentType)
            throw new BadHttpRequestException("a form was expected");
        try
        {
            var form = await http.Request.ReadFormAsync(http.RequestAborted);
            // An absent field gives null; one sent twice gives its values joined by a comma, as
            // "1,2".
            return name => form.TryGetValue(name, out var value) ? value.ToString() : null;
        }
        catch (InvalidDataException e)
        {
            throw new BadHttpRequestException(e.Message);
        }
    }
}
