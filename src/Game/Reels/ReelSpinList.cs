using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The reel-spin sequences that one machine plays.</summary>
public partial class ReelSpinList : DataAsset;
