using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A field of the board game.</summary>
public sealed class BoardGameMoveLocation : Component
{
    public enum BOARD_GAME_MOVE_TYPES
    {
        NOT_SET = 0,

        /// <summary>A pick among chests.</summary>
        TREASURE_BONUS = 1,
        EXTRA_MOVE = 2,

        /// <summary>The prize wheel.</summary>
        COLLECT_CANNON_BALLS = 3,

        /// <summary>Pachinko.</summary>
        FREE_SPINS = 4,
    }

    public BOARD_GAME_MOVE_TYPES _type;

    /// <summary>Announces the field when the token stops on it.</summary>
    public string _title = "";

    /// <summary>The <see cref="MiniGameBase"/> that is played here. Without one the die is thrown again.</summary>
    public Template? _game;
    public SoundClip? _sound;
}
