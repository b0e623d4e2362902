/*
 * Holds the pictures and sockets of a pet and switches them with its posture. The sprite arrays
 * run parallel to the renderers: entry i of standSprites or sitSprites goes onto bodyRenderers[i],
 * so their order must agree. Both changes of posture go through ShowBody, which ends with open
 * eyes.
 */
namespace Wrenfold.Extensions;

public sealed partial class WFEPetController
{
    /// <summary>The pictures of a pet. Those of one number belong together: 0 is the body itself, 1 the pattern that can be dyed.</summary>
    [Record]
    public sealed class PetVisualData
    {
        public Sprite?[] standSprites = [], sitSprites = [], headSprites = [];
        public Transform? bodyTransform, headTransform;
        public SpriteDisplay[] bodyRenderers = [], headRenderers = [];
        public SpriteDisplay? hairRenderer, rightShoe, leftShoe;
        public SpriteDisplay? eyesCloseRenderer, eyesOpenRenderer;

        public void OpenEyes() => ShowEyes(true);

        public void CloseEyes() => ShowEyes(false);

        /// <summary>
        /// Also false when the picture of the open eyes is unset or gone.
        /// </summary>
        public bool AreEyesOpen() => eyesOpenRenderer.Live() is { Enabled: true };

        void ShowEyes(bool open) => OneShown.Either(open, eyesOpenRenderer, eyesCloseRenderer);

        public void ChangeToStand() => ShowBody(standSprites, "Less StandSprites found than BodyRenderers");

        public void ChangeToSit() => ShowBody(sitSprites, "Less SitSprites found than BodyRenderers");

        void ShowBody(Sprite?[] sprites, string missing)
        {
            // With three renderers and two sprites, the third is switched on too, but keeps its
            // old sprite and is logged.
            for (var i = 0; i < bodyRenderers.Length; i++)
            {
                bodyRenderers[i].Object.Active = true;
                if (i < sprites.Length) bodyRenderers[i].Sprite = sprites[i];
                else WFCDebugLogDisplayer.OwnPrinterError(missing, bodyRenderers[i]);
            }
            OpenEyes();
        }
    }

    /// <summary>Where a pet is fed, and where it wears things.</summary>
    [Record]
    public sealed class PetSocketData
    {
        public WFSocket? hat;
        public WFHovering? mouth;
        public WFSocket? shoesFront, shoesBack, outfit, neck, glasses;

        internal void Empty()
        {
            // The mouth is a WFHovering and not a socket, so it is not emptied here.
            foreach (var slot in (ReadOnlySpan<WFSocket?>)[hat, glasses, outfit, neck, shoesFront, shoesBack]) slot.Live()?.DiscardAll();
        }

        internal void ShowBody(bool on)
        {
            // Hat, glasses and neck stay as they are.
            foreach (var slot in (ReadOnlySpan<WFSocket?>)[outfit, shoesBack, shoesFront])
                if (slot.Live() is { } place) place.Active = on;
        }
    }
}
