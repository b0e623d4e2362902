namespace Wrenfold.Extensions;

/// <summary>What a mouth opens for.</summary>
public interface IMouthful
{
    /// <summary>It could be eaten right now.</summary>
    bool IsReady { get; }
}

/// <summary>The mouths of people and animals, as seen by what goes into them.</summary>
public static class Mouth
{
    public static bool Is(WFHovering region) => region.hoverTag.IsEqual(WFTagsDefinitions.DefaultHoverTags.CharMouth) || region.hoverTag.name == @"Animals\AnimalMouth";

    /// <summary>Whether anything about it could be eaten right now.</summary>
    public static bool OpensFor(WFDraggableObject food)
    {
        for (var i = 0; i < food.Object.PartCount; i++)
            if (food.Object.Part(i) is IMouthful { IsReady: true }) return true;
        return false;
    }

    public static bool Eats(ISensitive region, WFDraggableObject food) => region is WFHovering mouth && Is(mouth) && OpensFor(food);

    /// <summary>Whoever has no hand to keep it snaps at what is let go.</summary>
    public static bool SnapsAt(WFHovering region, WFDraggableObject food) => Is(region) && !WFSharing.beforeSave && food.DoNotHaveASocketParent();

    /// <summary>Crumbs fly before the face and the food, and whoever eats chews.</summary>
    public static void Bite(WFHovering mouth, WFDraggableObject food, Color crumbs)
    {
        WFEFoodParticle.ShowFoodParticle(mouth.WorldPosition.At(0), food.SortingGroup.SortingLayer, food.SortingOrder + 1, crumbs);
        Chew(mouth);
    }

    public static void Chew(WFHovering mouth)
    {
        if (WFEEmotions.Of(mouth) is { } face) face.Chew();
        else if (mouth.Object.FirstAbove<WFEPetController>() is { } pet) pet.Chew();
        // A hen or a cow is as glad as when she is stroked.
        else if (mouth.Object.FirstAbove<WFDraggableObject>() is { } animal) animal.Object.First<ContentMachine>()?.Send("OnPointerTap");
        else if (mouth.Object.FirstAbove<WFClickableObject>() is { } machine)
        {
            machine.SimulatePointerDown(mouth.WorldPosition);
            machine.SimulatePointerUp(mouth.WorldPosition);
        }
    }
}
