/*
 * Packs two given items into two gift boxes once, when RefWait calls back for the four references,
 * and stores that this was done.
 */
namespace Wrenfold.Custom.Wedding;

/// <summary>On the first day two presents are wrapped already.</summary>
public sealed class WFCWeddingGiftBoxes : WFBehaviour
{
    public RComponent giftBox1 = new(), giftBox2 = new(), itemToWrap1 = new(), itemToWrap2 = new();

    [Stored] bool areWrapped;

    protected override void Started()
    {
        if (!areWrapped) RefWait.When(this, Wrap, giftBox1, giftBox2, itemToWrap1, itemToWrap2);
    }

    void Wrap()
    {
        if (areWrapped) return;
        // Set before packing, so a pair whose box or item has no fitting target is passed over and
        // not tried again.
        areWrapped = true;
        Pack(giftBox1, itemToWrap1);
        Pack(giftBox2, itemToWrap2);
    }

    static void Pack(RComponent box, RComponent item)
    {
        if (item.GetTarget<WFDraggableObject>() is { } thing) box.GetTarget<WFEMallGiftBox>()?.Pack(thing);
    }
}
