namespace Wrenfold.Extensions;

/// <summary>What cutlery takes food from.</summary>
public interface WFEIFoodItem
{
    /// <summary>Whether this cutlery takes a bit of it.</summary>
    bool CheckType(WFESilverware.CulteryType type);

    /// <summary>Whether this cutlery takes a whole piece out of it.</summary>
    bool CheckTypeFood(WFESilverware.CulteryType type);

    /// <summary>Makes a new whole piece. False when there is none left.</summary>
    bool SpawnFood();

    /// <summary>Takes a bit away, and tells how that looks on the cutlery.</summary>
    Sprite? GetItem(bool silent);

    /// <summary>The whole piece that was made.</summary>
    SceneObject? GetTemplate();

    /// <summary>What is heard when it is eaten from the cutlery.</summary>
    SoundClip? GetFoodSound();
}
