namespace Wrenfold.Custom.FarmHouse;

/// <summary>
/// Makes something of what the farm gives: jam of strawberries, bread of wheat, a scarf of wool. What it does not know it
/// gives back.
/// </summary>
public sealed class WFCFarmHouseMakingMachine : WFBehaviour
{
    const string Bucket = "farm_bucket";

    public WFClickSpawner? appleSpawner, orangeSpawner, strawberrySpawner, tomatoSpawner, eggSpawner, milkSpawner, wool1Spawner, potatoSpawner, cornSpawner,
        wheatSpawner, cucumberSpawner, raspberrySpawner, bucket1Spawner, bucket2Spawner, bucket3Spawner, bucket4Spawner, bucket5Spawner, bucket6Spawner,
        bucket7Spawner, bucket8Spawner, bucket9Spawner, bucket10Spawner;
    public SoundClip? successSound, failSound;
    public WFEInstantiateParticleSystem? instPart;

    /// <summary>What a thing is, by its name.</summary>
    public string[] itemsList = ["apple", "strawberry", "orange", "tomato", "milk", "potato", "corn", "raspberry", "wheat"];

    /// <summary>What only sounds like it.</summary>
    public string[] itemNotContain = ["lotion", "juice", "glass", "pop", "shampoo"];

    /// <summary>Ends the work on what lies in the machine. Whoever holds it locked frees it.</summary>
    public void CheckDraggable(WFDraggableObject draggable)
    {
        if (draggable.Name.Contains("box_", StringComparison.OrdinalIgnoreCase)) return;
        // A thing is used up only when there is something for it.
        if (SpawnerFor(draggable) is not { } spawner || !spawner.GenerateNewItem())
        {
            WFSoundManager.Instance?.Play(failSound);
            return;
        }
        if (spawner.SpawnedDraggable.Live() is { } product && !product.HaveASocketParent())
        {
            product.BeginDrop();
            product.RollAside();
        }
        WFSoundManager.Instance?.Play(successSound, is3D: true, target: Transform);
        instPart.Live()?.Play();
        draggable.DestroyMe();
    }

    WFClickSpawner? SpawnerFor(WFDraggableObject draggable)
    {
        if (WFCFarmHouseOnlyEggs.IsEgg(draggable.Name)) return eggSpawner.Live();
        var name = draggable.Object.First<WFEDataHolder>() is { strings: not "" } data ? data.strings[(data.strings.LastIndexOfAny(['/', '-']) + 1)..] : GetItemName(draggable.Name.ToLowerInvariant());
        return name switch
        {
            "apple" => appleSpawner,
            "orange" => orangeSpawner,
            "strawberry" => strawberrySpawner,
            "tomato" => tomatoSpawner,
            "milk" => milkSpawner,
            "wool" => wool1Spawner,
            "potato" => potatoSpawner,
            "corn" => cornSpawner,
            "wheat" => wheatSpawner,
            "cucumber" => cucumberSpawner,
            "raspberry" => raspberrySpawner,
            Bucket + "1" => bucket1Spawner,
            Bucket + "2" => bucket2Spawner,
            Bucket + "3" => bucket3Spawner,
            Bucket + "4" => bucket4Spawner,
            Bucket + "5" => bucket5Spawner,
            Bucket + "6" => bucket6Spawner,
            Bucket + "7" => bucket7Spawner,
            Bucket + "8" => bucket8Spawner,
            Bucket + "9" => bucket9Spawner,
            Bucket + "10" => bucket10Spawner,
            _ => null,
        };
    }

    /// <summary>"corn 2" is corn. An orange muffin is no orange.</summary>
    string GetItemName(string name)
    {
        if (name.IndexOfAny([' ', '(']) is > 0 and var end) name = name[..end];
        return Array.Exists(itemNotContain, word => word.Contains(name)) ? "" : Array.Find(itemsList, word => word == name) ?? "";
    }
}
