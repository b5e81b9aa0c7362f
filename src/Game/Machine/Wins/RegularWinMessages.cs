using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Pops up what a spin has won, with a word of praise.</summary>
public partial class RegularWinMessages : Component;
