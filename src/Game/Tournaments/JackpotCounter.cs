using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Rolling digits of a jackpot.</summary>
public partial class JackpotCounter : Component
{

}
