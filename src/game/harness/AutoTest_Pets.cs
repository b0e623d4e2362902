/*
 * Makes a row with a photograph for each pet when the page is created, and brings the pet to the
 * camera when its row is tapped. The click handlers keep an index into pets, so that list must
 * keep its order after Created. Removed drops the textures that Photograph made.
 */
namespace Wrenfold.Harness;

/// <summary>A photograph of every pet. A tap brings the pet itself.</summary>
public sealed class AutoTest_Pets : Behaviour
{
    const int PictureSize = 200;

    public ButtonElement? template;
    public LayoutRect? parent;

    readonly List<ButtonElement> buttons = [];
    readonly List<WFEPetController> pets = [];

    protected override void Created()
    {
        // Copies that were made to try clothes on are no pets.
        pets.AddRange(WFUtilities.FindAllComponentsOfType<WFEPetController>().Where(static pet => !pet.Object.NeverSaved).OrderBy(static pet => pet.bodyType));
        for (var i = 0; i < pets.Count; i++)
        {
            var index = i;
            var button = AutoTestRows.Add(parent!, template!, pets[i].Name, () => ButtonPressed(index));
            buttons.Add(button);
            // The picture has to sit on the first child of the row; without it the row has only
            // its name.
            if (button.Transform.Children[0].Object.First<RawPicture>() is not { } image) continue;
            image.Texture = Photograph(pets[i].Object);
            image.Transform.LocalScale = new(ScaleOf(pets[i].bodyType), ScaleOf(pets[i].bodyType), 1);
        }
    }

    protected override void Removed()
    {
        // A row may be gone before the page, hence the check for each button.
        foreach (var button in buttons)
            if (button.Live()?.Transform.Children[0].Object.First<RawPicture>() is { } image) CrossPromo.UIExtensions.DropTexture(image);
    }

    static float ScaleOf(WFEPetController.PetBodyType type) => type switch
    {
        WFEPetController.PetBodyType.Dog => 1.1f,
        WFEPetController.PetBodyType.Cat => 1.2f,
        WFEPetController.PetBodyType.Bird => 1.7f,
        _ => 1,
    };

    /// <summary>Also of those that are asleep, or in somebody's arms.</summary>
    static Texture Photograph(SceneObject pet)
    {
        var (wasActive, holder) = (pet.Active, pet.Transform.Parent);
        // Taken out of its holder first, because a pet under an inactive parent would stay hidden
        // even when active itself.
        pet.Transform.Put(null, Keep.World);
        pet.Active = true;
        var picture = WFEPhotograf.TakePhotograf(PictureSize, PictureSize, pet, autoResize: true, 4, 0, 0);
        // State and holder are put back in turn, and Keep.World leaves the pet where it stood.
        pet.Active = wasActive;
        pet.Transform.Put(holder, Keep.World);
        return picture;
    }

    public void ButtonPressed(int index)
    {
        // The pet may have been removed since the list was made; the tap then does nothing.
        if (pets[index].Live() is not { } pet) return;
        var thing = pet.DraggableObject;
        thing.Active = true;
        // The socket has to let go before the move, or it would still count the thing as its own.
        if (thing.CurrentInput is WFSocket socket) socket.Discard(thing);
        thing.Transform.Put(null, Keep.World);
        // Goes to the camera's place but keeps its own depth.
        thing.Transform.Position = WFCameraBounds.Instance!.WorldPosition.At(thing.WorldPositionZ);
        thing.BeginDrop();
    }
}
