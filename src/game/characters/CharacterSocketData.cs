namespace Wrenfold.Extensions;

public sealed partial class WFECharacterController
{
    /// <summary>The places of a body, and in which order what sits there is drawn.</summary>
    [Record]
    public sealed class CharacterSocketData
    {
        const int Front = 54, GloveFront = 59, Back = 40;

        public WFSocket? leftHand, rightHand, hat;
        public WFHovering? mouth;
        public WFSocket? shoes, outfit, wig, neck, mask, glasses, accesory, gloveLeft, gloveRight;

        readonly HashSet<(object By, WFBehaviour Part)> hidden = [];

        /// <summary>All that take something in.</summary>
        internal IEnumerable<WFSocket> Slots => Present(accesory, glasses, hat, gloveLeft, gloveRight, mask, neck, rightHand, leftHand, wig, outfit, shoes);

        internal IEnumerable<WFSocket> Hands => Present(leftHand, rightHand);

        internal IEnumerable<WFSocket> Gloves => Present(gloveLeft, gloveRight);

        internal IEnumerable<WFSocket> OnHeadAndNeck => Present(hat, wig, glasses, mask, neck);

        /// <summary>What is in them can make a person wider.</summary>
        internal IEnumerable<WFSocket> Outlining => Present(leftHand, rightHand, outfit, accesory);

        /// <summary>Asleep they hold nothing.</summary>
        internal IEnumerable<WFSocket> FreeAsleep => Present(leftHand, rightHand, hat, wig, mask, accesory, glasses, neck);

        /// <summary>Asleep they are seen only with the body.</summary>
        internal IEnumerable<WFSocket> CoveredAsleep => Present(gloveLeft, gloveRight, outfit, shoes);

        static IEnumerable<WFSocket> Present(params WFSocket?[] slots) => slots.OfType<WFSocket>().Where(static slot => slot.Live() != null);

        /// <summary>A part shows as long as nobody hides it: a nap, a bath and a costume may hide the same one.</summary>
        internal void Show(object by, WFBehaviour? part, bool on)
        {
            if (part.Live() is not { } one) return;
            if (on) hidden.Remove((by, one));
            else hidden.Add((by, one));
            var shows = true;
            foreach (var entry in hidden) shows &= entry.Part != one;
            one.Active = shows;
        }

        /// <summary>Draws shoes and gloves before or behind the outfit. What is not given is what is worn.</summary>
        public void SortShoesAndGloves(WFEClothing? clothing, WFEShoes? shoe, WFEGloves? gloveL, WFEGloves? gloveR)
        {
            clothing ??= Worn<WFEClothing>(outfit);
            shoe ??= Worn<WFEShoes>(shoes);
            if (shoes.Live() is { } feet) feet.SortingGroup.Enabled = false;
            if (shoe != null) WFUtilities.QuickSort(shoe.Object.First<SortGroup>(), OrderOf(shoe, clothing));
            SortGlove(gloveRight, gloveR, clothing);
            SortGlove(gloveLeft, gloveL, clothing);
        }

        internal int OrderOf(WFEShoes shoe) => OrderOf(shoe, Worn<WFEClothing>(outfit));

        /// <summary>A cast lies before trousers and behind a long skirt.</summary>
        internal int LegcastOrder => Worn<WFEClothing>(outfit) is { forceShoesBack: true } ? Back : Front;

        static int OrderOf(WFEShoes shoe, WFEClothing? dress) => shoe.behindClothing || dress is { forceShoesBack: true } ? Back : Front;

        static void SortGlove(WFSocket? hand, WFEGloves? glove, WFEClothing? dress)
        {
            if (hand.Live() is not { } place) return;
            glove ??= Worn<WFEGloves>(place);
            place.SortingOrder = dress is { forceGlovesBack: true } || glove is { behindClothing: true } ? Back : GloveFront;
        }

        /// <summary>A hat before or behind a mask. Some masks close the mouth.</summary>
        public void SortHead(WFEHat? hhat, WFEMask? hmask)
        {
            if (hat.Live() is { } top) top.SortingOrder = hhat is { forceMaskBack: true } ? 700 : 500;
            if (mask.Live() is { } face) face.SortingOrder = hmask is { maskInFront: true } ? 600 : 400;
            Show(this, mouth, hmask is not { blockMouth: true });
        }

        /// <summary>What is given, and for the rest what is worn on the head.</summary>
        internal (WFEHat? Hat, WFEMask? Mask, WFEWig? Wig) HeadWear(WFEHat? hhat, WFEMask? hmask, WFEWig? hwig) =>
            (hhat ?? Worn<WFEHat>(hat), hmask ?? Worn<WFEMask>(mask), hwig ?? Worn<WFEWig>(wig));

        internal void ShowWig(bool on) => Show(this, wig, on);

        /// <summary>The first thing in a place, if it is of this kind.</summary>
        public static T? Worn<T>(WFSocket? place) where T : class
        {
            place.Live()?.RemoveNulls();
            return place.Live()?.FirstChild?.Object.FirstBelow<T>();
        }
    }
}
