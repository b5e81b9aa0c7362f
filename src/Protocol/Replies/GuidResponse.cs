namespace Quillmarsh.Protocol;

/// <summary>Which player the server takes this device for, with the save that it holds.</summary>
public class GuidResponse : ValidatingMessage
{
    public string? guid;
    public bool hasData;
    public string? deviceId;

    /// <summary>The save, behind its checksum.</summary>
    public string? pdJson;

    /// <summary>When the server answered, not when the save was made.</summary>
    public DateTime date;

    public override string GetHashMessage()
    {
        var message = string.Join(',', guid, hasData, deviceId, WireText.Date(date));
        return string.IsNullOrEmpty(pdJson) ? message : message + "," + pdJson;
    }
}
