/*
 * Maps paths to handlers and turns what a handler returns into the body of the HTTP answer. POST
 * and GET both end in Answer, which asks the Faults whether they cover the path, gives messages
 * their hash, writes the text and sends it. A fault is worked in at the stage it concerns: before
 * the hash, after it, or in the finished text.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>
/// Addresses that games call. A handler answers with a record or a status text, usually "0" for done; the answer's
/// form on the wire is decided here.
/// </summary>
internal sealed class GameRoutes(IEndpointRouteBuilder routes, Faults faults)
{
    public void Post(string path, Func<HttpContext, Task<object>> handler) =>
        routes.MapPost(path, async (HttpContext http) => await Answer(http, await handler(http)));

    public void Get(string path, Func<HttpContext, Task<object>> handler) =>
        routes.MapGet(path, async (HttpContext http) => await Answer(http, await handler(http)));

    private Task Answer(HttpContext http, object answer)
    {
        var misbehaves = faults.Cover(http.Request.Path);
        if (answer is ValidatingMessage message)
        {
            // A foreign device or request id is set before SetHash, so the hash still fits and
            // only the id is wrong.
            if (misbehaves && faults.OtherDevice)
                Misdirect(message);
            // Flipping the lowest bit changes any id: 6 becomes 7, and 7 becomes 6.
            if (misbehaves && faults.OtherRequest)
                message.rid ^= 1;
            // The enciphered text of a SaveResponse begins with a checksum instead.
            if (message is not SaveResponse)
                message.SetHash();
            if (misbehaves && faults.WrongHash)
                message.hash = WireText.Encode("0");
        }
        var text = answer switch
        {
            string status => status,
            SaveResponse save => Encipher(misbehaves ? Spoil(save) : save, wrongHash: misbehaves && faults.WrongHash),
            _ => Json.Write(answer),
        };
        // Plain statuses are cut too: "0" has length 1, and 1 / 2 is 0, so an empty body goes out.
        if (misbehaves && faults.BrokenJson)
            text = text[..(text.Length / 2)];
        http.Response.ContentType = "text/plain; charset=utf-8";
        return http.Response.WriteAsync(text);
    }

    /// <summary>
    /// The detour through JSON gives Spoils a dictionary whose members it can change by name; hence
    /// Encipher takes an object.
    /// </summary>
    private object Spoil(SaveResponse save)
    {
        if (faults.Spoils == null || !Json.TryRead<Dictionary<string, object?>>(Json.Write(save), out var members))
            return save;
        faults.Spoils(members!);
        return members!;
    }

    private static string Encipher(object save, bool wrongHash)
    {
        var text = EncryptedMessage.EncryptMessageV2(save);
        if (!wrongHash)
            return text;
        // The replacement always differs from the first letter and keeps the length.
        var wrongLetter = text[0] == 'A' ? "B" : "A";
        return wrongLetter + text[1..];
    }

    private static void Misdirect(ValidatingMessage message)
    {
        const string Other = "a-somebody-else";
        switch (message)
        {
            case SaveResponse save: save.deviceId = Other; break;
            case GuidResponse guid: guid.deviceId = Other; break;
            case ShopPurchase order: order.deviceId = Other; break;
            case ServerTime time: time.d = Other; break;
            case ReceiptVerificationResponse receipt: receipt.deviceId = Other; break;
        }
    }
}
