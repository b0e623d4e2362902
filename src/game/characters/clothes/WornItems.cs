namespace Wrenfold.Extensions;

/// <summary>Hides what a person wears, kind by kind, and shows it again.</summary>
static class WornItems
{
    const int Gloves = 1, Hair = 2, Wig = 4, Hat = 8, Items = 16, Accessory = 32, Glasses = 64, Mask = 128;

    /// <param name="by">Whoever hides things shows them again.</param>
    /// <param name="kinds">Bits as above. Both flag types that content sets agree in them.</param>
    /// <param name="other">What the one bit means in which they differ.</param>
    /// <param name="discard">Empties the slots that it hides.</param>
    internal static void Show(object by, WFECharacterController person, int kinds, WFBehaviour? other, bool show, bool discard = false)
    {
        var slots = person.socketData;
        Show(Gloves, slots.gloveLeft);
        Show(Gloves, slots.gloveRight);
        if ((kinds & Hair) != 0)
        {
            if (show) person.visualData.NormalHair();
            else person.visualData.SafeHair(true);
        }
        Show(Wig, slots.wig);
        Show(Hat, slots.hat);
        Show(Items, slots.leftHand);
        Show(Items, slots.rightHand);
        Show(Accessory, slots.accesory);
        Show(Glasses, slots.glasses);
        Show(Mask, slots.mask);
        Show(Mask << 1, other);

        void Show(int kind, WFBehaviour? slot)
        {
            if ((kinds & kind) == 0 || slot.Live() == null) return;
            if (discard && slot is WFSocket socket) socket.DiscardAll();
            slots.Show(by, slot, show);
        }
    }
}
