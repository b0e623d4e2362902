namespace Wrenfold.Custom.Police;

/// <summary>A pet that has been on the lawn for a while leaves something there, once until somebody picks it up.</summary>
public sealed class WFCPolicePoop : WFBehaviour
{
    static readonly Vector2 beside = new(-1, 0);

    public WFClickSpawner? spawner;

    /// <summary>Who is on the lawn, and what is to come of it.</summary>
    readonly Dictionary<WFDraggableObject, Routine> currentPets = [];
    HandOut? poops;

    protected override void Started()
    {
        if (!Fill<WFPlacementCollider>(out var lawn)) return;
        SaveCare.Of(this).Refresh(_ => Look());
        poops = HandOut.Of(this, spawner);
        lawn.OnLayerUpdate += Look;
        AtEnd(() =>
        {
            lawn.OnLayerUpdate -= Look;
            foreach (var pet in currentPets.Keys) pet.OnPointerDown -= PetDraggable_OnPointerDown;
        });
    }

    void Look()
    {
        foreach (var child in Transform.Children)
        {
            if (child.Object.First<WFEPetController>() is not { DraggableObject: var pet } who || currentPets.ContainsKey(pet)) continue;
            currentPets.Add(pet, Run(SpawnPoop(who)));
            pet.OnPointerDown += PetDraggable_OnPointerDown;
        }
    }

    Steps SpawnPoop(WFEPetController pet)
    {
        yield return Chance.Int(60, 120);
        // Out of view it waits in the tray.
        while (pet.Live()?.IsInMenu() == true) yield return 1;
        // It may have gone home by itself.
        if (pet.Live()?.Object.Parent != Object || poops?.Ask() is not { } poop) yield break;
        poop.Physics.Refit();
        poop.WorldPosition = pet.WorldPosition + beside;
        poop.BeginDrop();
    }

    void PetDraggable_OnPointerDown(object sender, Vector2 position)
    {
        var pet = (WFDraggableObject)sender;
        pet.OnPointerDown -= PetDraggable_OnPointerDown;
        if (currentPets.Remove(pet, out var timer)) timer.Stop();
    }
}
