namespace Quillmarsh.Game;

public partial class BigWinText
{
    public partial class CustomBigWin
    {
        /// <summary>A text, or an amount that counts.</summary>
        public enum MessageType
        {
            Literal = 0,
            WinAmountCountUp = 1,
        }

        /// <summary>What a banner is to say.</summary>
        public class Message
        {
            /// <summary>What the banner is about.</summary>
            public enum Source
            {
                Win = 0,
                FreeSpinsStart = 1,
                FreeSpinsSummary = 2,
                BonusGame = 3,
            }

            public MessageType _messageType;
            public SpinResultSummary? _summary;
            public Source _source;
            public string? _text;

            /// <summary>Tells what a series of free spins or a bonus game has won in all.</summary>
            public bool _freeSpinsSummary;

            /// <summary>In the middle of the screen instead of over the reels.</summary>
            public bool _centerOnScreen;

            /// <summary>Takes turns with the text.</summary>
            public string? _rotatorText;

            /// <summary>Seconds that the text stays before the rotator text takes its turn.</summary>
            public float _message1Time = 3;

            /// <summary>Seconds that the rotator text stays.</summary>
            public float _message2Time = 3;

            /// <summary>An amount that counts up.</summary>
            public Message(SpinResultSummary summary, bool freeSpinsSummary, bool centerOnScreen)
            {
                _messageType = MessageType.WinAmountCountUp;
                _summary = summary;
                _freeSpinsSummary = freeSpinsSummary;
                _centerOnScreen = centerOnScreen;
            }

            /// <summary>A text.</summary>
            public Message(string text) => _text = text;
        }
    }
}
