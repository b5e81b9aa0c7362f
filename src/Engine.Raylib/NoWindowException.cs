namespace Quillmarsh.Engine.Raylib;

/// <summary>The desktop gives the game no window; the message is meant for the player.</summary>
public sealed class NoWindowException(string message) : Exception(message);
