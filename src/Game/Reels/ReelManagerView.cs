using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the reels.</summary>
public partial class ReelManagerView : Component
{

}
