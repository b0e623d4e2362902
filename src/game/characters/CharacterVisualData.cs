namespace Wrenfold.Extensions;

public sealed partial class WFECharacterController
{
    /// <summary>A body in one posture: the hands once more, over the clothes, and what is under them.</summary>
    [Record]
    public struct BodyPictures
    {
        public Sprite? body, hands, underwear;
    }

    /// <summary>The pictures of a person.</summary>
    [Record]
    public sealed class CharacterVisualData
    {
        /// <summary>The body by posture. Without pictures for sleepers, only their heads show.</summary>
        [Unsaved] public BodyPictures standSprite, sitSprite, sleepSprite;

        /// <summary>The hair, and what of it shows under a hat.</summary>
        public Sprite? hairSprite, hairSafeSprite;
        public SpriteDisplay? hairRenderer;

        /// <summary>The hair behind the body.</summary>
        public SpriteDisplay? hairRenderer2;
        public SpriteDisplay? headRenderer;

        /// <summary>Worn shoes, which place themselves.</summary>
        [Unsaved] public SpriteDisplay? rightShoe, leftShoe;
        public SpriteDisplay? eyesCloseRenderer, eyesOpenRenderer, eyesLaughRenderer, makeupRenderer;
        public Color originalLipsColor = Color.Red, originalHairColor = new(0, 1, 1);
        public bool isMakeupChanged, isLipsColorChanged, isHairColorChanged;
        public SpriteDisplay? bodyRenderer;

        public SpriteDisplay? handsRenderer, underwearRenderer;

        internal bool ShowsBodyAsleep => sleepSprite.body.Live() != null;

        bool Laughs => eyesLaughRenderer.Live() is { Enabled: true };

        /// <summary>Laughing eyes stay as they are.</summary>
        public void CloseEyes()
        {
            if (!Laughs) ShowEyes(eyesCloseRenderer);
        }

        /// <summary>Laughing eyes stay as they are.</summary>
        public void OpenEyes()
        {
            if (!Laughs) ShowEyes(eyesOpenRenderer);
        }

        /// <summary>Closed eyes end no laughter.</summary>
        public void LaughingEyes(bool laughing)
        {
            if (eyesLaughRenderer.Live() == null || !laughing && eyesCloseRenderer.Live() is { Enabled: true }) return;
            ShowEyes(laughing ? eyesLaughRenderer : eyesOpenRenderer);
        }

        public bool AreEyesOpen() => eyesOpenRenderer.Live() is { Enabled: true } || Laughs;

        public bool IsLaughing() => Laughs;

        void ShowEyes(SpriteDisplay? shown)
        {
            if (eyesLaughRenderer.Live() is { } laughing) laughing.Enabled = laughing == shown;
            if (eyesCloseRenderer.Live() is { } closed) closed.Enabled = closed == shown;
            if (eyesOpenRenderer.Live() is { } open) open.Enabled = open == shown;
        }

        public void ChangeToStand()
        {
            ShowBody(standSprite, true);
            OpenEyes();
        }

        public void ChangeToSit() => ShowBody(sitSprite, true);

        public void ChangeToSleep()
        {
            ShowBody(sleepSprite, ShowsBodyAsleep);
            ShowEyes(eyesCloseRenderer);
        }

        void ShowBody(BodyPictures pictures, bool on)
        {
            Show(bodyRenderer, pictures.body, on);
            Show(handsRenderer, pictures.hands, on);
            Show(underwearRenderer, pictures.underwear, on);
            if (hairRenderer2.Live() is { } behind) behind.Object.Active = on;
        }

        static void Show(SpriteDisplay? display, Sprite? sprite, bool on)
        {
            if (display.Live() is not { } shown) return;
            shown.Object.Active = on;
            if (sprite.Live() != null) shown.Sprite = sprite;
        }

        /// <summary>Hair as it falls under whatever is worn on the head.</summary>
        public void SortHead(WFEHat? hat, WFEMask? mask, WFEWig? wig)
        {
            // Hats and wigs share the numbers of their effects.
            var effect = hat != null && (wig == null || !hat.effect.HasFlag(WFEHat.HatEffect.HideNothing)) ? hat.effect : (WFEHat.HatEffect?)(byte?)wig?.effect;
            if (effect is not { } hiding || hiding.HasFlag(WFEHat.HatEffect.HideNothing)) NormalHair();
            else SafeHair(!hiding.HasFlag(WFEHat.HatEffect.HideAllHair));
        }

        public void NormalHair() => ShowHair(hairSprite, true, true);

        /// <summary>Only what fits under a hat.</summary>
        public void SafeHair(bool showSecondaryHair) => ShowHair(hairSafeSprite, showSecondaryHair, false);

        void ShowHair(Sprite? sprite, bool back, bool trim)
        {
            if (hairRenderer.Live() is not { } hair) return;
            hair.Sprite = sprite;
            if (hairRenderer2.Live() is { } behind) behind.Enabled = back;
            foreach (var child in hair.Transform.Children) child.Object.Active = trim;
        }
    }
}
