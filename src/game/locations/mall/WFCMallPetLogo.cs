namespace Wrenfold.Custom;

/// <summary>The boards of a pet shop. Each shows the kind of pet that came into its bed last.</summary>
public sealed class WFCMallPetLogo : WFBehaviour
{
    /// <summary>A board, and the bed below it.</summary>
    [Record]
    public struct Item
    {
        public RComponent? socket;
        public SpriteDisplay? logo;
    }

    [Record]
    public struct PetLogo
    {
        public WFEPetController.PetBodyType pet;
        public Sprite? newLogo;
        public int sortingOrder;
    }

    public Item[] items = [];
    public PetLogo[] pets = [];

    protected override void Started()
    {
        foreach (var item in items)
            if (item.socket is { } bed) RefWait.When(this, () => Sockets.Hear(this, bed.GetTarget<WFSocket>(), Received), bed);
    }

    void Received(object sender, WFDraggableObject draggable)
    {
        if (!draggable.Fill<WFEPetController>(out var pet)) return;
        var kind = Array.FindIndex(pets, row => row.pet == pet.bodyType);
        var board = Array.FindIndex(items, item => item.socket?.GetTarget<WFSocket>() == sender);
        if (kind < 0 || board < 0 || items[board].logo.Live() is not { } logo) return;
        (logo.Sprite, logo.SortingOrder) = (pets[kind].newLogo, pets[kind].sortingOrder);
    }
}
