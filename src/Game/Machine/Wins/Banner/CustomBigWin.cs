using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class BigWinText
{
    /// <summary>The parts that every banner is made of, and how they move.</summary>
    public partial class CustomBigWin
    {
        private const float PLAIN_FADER = 0.2f;
        private const float FADER_TIME = 0.5f;
        private const float SLIDE_DELAY = 1;
        private const float SLIDE_TIME = 0.5f;
        private const float RISE_TIME = 0.25f;

        /// <summary>All that is drawn: darkening, banner and hint.</summary>
        public Group _whole = null!;

        /// <summary>The banner itself, which holds the placed label.</summary>
        public Node _t = null!;
        public Picture _fader = null!;

        /// <summary>Says that a tap is waited for, unless the label has a way of its own.</summary>
        public Group _tapHint = null!;

        /// <summary>How far a spin's banner slides down to show the reels.</summary>
        public float _slide = 342;

        private Vector3 _home;
        private float _darkness;
        private (float Z, string Layer, int Order)? _plainFaderPlace;

        /// <summary>Sets an empty banner on the screen; nothing of an earlier one moves it any more.</summary>
        internal void Appear(Vector3 place, float scale, BigWinTextSkin? skin)
        {
            StopMoving();
            _instantiatedObject.DestroyNow();
            _instantiatedObject = null;
            Placed = null;
            PlacedLabel = null;
            _home = place;
            _t.LocalPosition = place;
            _t.LocalScale = new Vector3(scale, scale, 1);
            _whole.Node.Active = true;
            _whole.Alpha = 1;
            _tapHint.Alpha = 0;
            _darkness = DarknessOf(skin);
            _fader.Sprite = skin?._useCustomFader == true ? skin._customFaderSprite : null;
            PlaceFader(skin);
            _fader.Color = _fader.Color.WithAlpha(0);
            _fader.FadeTo(_darkness, FADER_TIME).Ease(Ease.OutCubic);
        }

        /// <summary>After a moment the amount makes way for the winning reels.</summary>
        internal void SlideDown()
        {
            // Below reels that lie lower than usual it would reach into the hint.
            var low = Math.Max(_home.Y, 0) - _slide;
            var slide = _t.MoveLocalYTo(low, SLIDE_TIME).Delay(SLIDE_DELAY).Ease(Ease.InOutCubic);
            slide.Id(this).OnStart(() =>
            {
                _fader.FadeTo(Math.Min(_darkness, PLAIN_FADER), SLIDE_TIME);
                foreach (var ornament in _t.GetAllBelow<BigWinTextOrnamentAnimator>())
                    ornament.Hide();
                _t.GetBelow<BigWinTextTitle>()?.Hide();
            });
        }

        /// <summary>Takes the middle of the screen again, and keeps it.</summary>
        internal void Rise()
        {
            Tween.Kill(this);
            _t.MoveLocalTo(_home, RISE_TIME).Ease(Ease.OutCubic);
            _fader.FadeTo(_darkness, RISE_TIME);
        }

        internal void Beat() => Placed?._normalPanel?.PunchScale(new Vector3(0.12f, 0.12f, 0), 0.35f);

        internal void ShowTapHint()
        {
            if (Placed?._collectButton is { } button)
                button.Active = true;
            else
                _tapHint.FadeTo(1, 0.4f).Delay(0.4f);
        }

        internal void Shrink(Node? target, float scale, float seconds)
        {
            StopMoving();
            _t.ScaleTo(scale, seconds).Ease(Ease.InBack);
            if (target.Exists())
                _t.MoveTo(target.Position with { Z = _t.Position.Z }, seconds).Ease(Ease.InCubic);
            _fader.FadeTo(0, seconds);
            _tapHint.FadeTo(0, seconds / 3);
            _whole.FadeTo(0, seconds).Ease(Ease.InExpo);
        }

        internal void FadeAway(float seconds)
        {
            StopMoving();
            if (seconds <= 0)
                _whole.Node.Active = false;
            else
                _whole.FadeTo(0, seconds).OnDone(() => _whole.Node.Active = false);
        }

        private static float DarknessOf(BigWinTextSkin? skin)
        {
            if (skin?._useFader != true)
                return 0;
            return skin._useCustomFader ? skin._faderPower : PLAIN_FADER;
        }

        private void PlaceFader(BigWinTextSkin? skin)
        {
            _plainFaderPlace ??= (_fader.Node.LocalPosition.Z, _fader.SortingLayer, _fader.Order);
            var place = _plainFaderPlace.Value;
            if (skin != null && skin._useCustomFader && skin._customFaderDoSetup)
                place = (skin._customFaderZPos, skin._customFaderSortingLayer, skin._customFaderOrderInLayer);
            _fader.Node.LocalPosition = _fader.Node.LocalPosition with { Z = place.Z };
            _fader.SortingLayer = place.Layer;
            _fader.Order = place.Order;
        }

        private void StopMoving()
        {
            foreach (var part in (Entity[])[_t, _whole, _fader, _tapHint])
                Tween.Kill(part);
        }
    }
}
