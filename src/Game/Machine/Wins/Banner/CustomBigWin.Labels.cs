using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class BigWinText
{
    public partial class CustomBigWin
    {
        private Node? _instantiatedObject;

        /// <summary>The texts and panels of the label that is up.</summary>
        public BigWinTextSkin? Placed { get; private set; }
        internal BigWinTextSkin.RangedLabel? PlacedLabel { get; private set; }

        /// <summary>Puts a label in the place of the last one, which stays if there is no other.</summary>
        internal void ApplyRangedLabel(BigWinTextSkin skin, BigWinTextSkin.RangedLabel? label)
        {
            if (label?._instantiatedObjectPrefab is not { } template)
                return;
            // At the end of the frame it would be drawn once more, under the new one.
            _instantiatedObject.DestroyNow();
            var frame = skin._generic ? skin.Node.Clone(_t, keepWorldPlace: false) : null;
            var made = template.Spawn(frame ?? _t);
            _instantiatedObject = frame ?? made;
            Placed = made.Get<BigWinTextSkin>() ?? frame?.Get<BigWinTextSkin>();
            PlacedLabel = label;
            Placed?._sound.Play();
        }

        internal void ShowLiteral(Message message)
        {
            var box = Placed?._messageBox;
            box?.text = message._text ?? "";
            // A second text asks for the tap itself.
            if (box == null || string.IsNullOrEmpty(message._rotatorText))
            {
                ShowTapHint();
                return;
            }
            var rotator = box.Node.Add<TextMessageRotator>();
            rotator._letters = box;
            rotator.StartRotation(box.text, message._message1Time, message._rotatorText, message._message2Time);
        }
    }
}
