namespace Wrenfold;

public sealed partial class WFECharacterController
{
    /// <summary>The pictures of a person.</summary>
    [Record]
    public sealed class CharacterVisualData
    {
        /// <summary>The hair, and what of it shows under a hat.</summary>
        public Sprite? hairSprite, hairSafeSprite;
        public SpriteDisplay? hairRenderer;

        /// <summary>The hair behind the body.</summary>
        public SpriteDisplay? hairRenderer2;
        public SpriteDisplay? headRenderer;

        /// <summary>Worn shoes, only while they are placed.</summary>
        [Unsaved] public SpriteDisplay? rightShoe, leftShoe;
        public SpriteDisplay? eyesCloseRenderer, eyesOpenRenderer, eyesLaughRenderer, makeupRenderer;
        public Color originalLipsColor = Color.Red, originalHairColor = new(0, 1, 1);
        public bool isMakeupChanged, isLipsColorChanged, isHairColorChanged;
        public SpriteDisplay? bodyRenderer;

        /// <summary>The hands once more, over the clothes.</summary>
        public SpriteDisplay? handsRenderer;

        /// <summary>Hair as it falls under whatever is worn on the head.</summary>
        public void SortHead(WFEHat? hat, WFEMask? mask, WFEWig? wig)
        {
            // Hats and wigs share the numbers of their effects.
            var effect = hat != null ? hat.effect : (WFEHat.HatEffect?)(byte?)wig?.effect;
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
