namespace Quillmarsh.Game;

/// <summary>The social networks that a player can connect.</summary>
public enum SocialNetworkType
{
    None, Facebook,
}
