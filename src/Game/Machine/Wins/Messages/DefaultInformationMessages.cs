using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The rules of the message line that hold in every machine.</summary>
public class DefaultInformationMessages : DataAsset
{
    public InformationMessage[] _defaultMessages = [];
}
