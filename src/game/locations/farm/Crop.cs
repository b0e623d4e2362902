namespace Wrenfold.Custom.FarmHouse;

/// <summary>What the field bears. One thing can be an ear of corn today and a carrot the next time.</summary>
static class Crop
{
    /// <summary>Makes a crop look, feel and taste like another thing, which may be hidden.</summary>
    public static void Dress(WFDraggableObject crop, WFDraggableObject example)
    {
        if (crop.Sprites?.MainSprite is { } picture && example.Sprites?.MainSprite is { } shown) (picture.Sprite, picture.Transform.LocalScale) = (shown.Sprite, shown.Transform.LocalScale);
        // Nothing can be measured in a plant that is still a sprout.
        Fit(crop.Physics.DraggableCollider, example.Physics.DraggableCollider);
        Fit(crop.Physics.SupportCollider, example.Physics.SupportCollider);
        Handle(crop, example);
        if (crop.Object.First<WFEFoodItem>() is { } known) known.Enabled = false;
        if (example.Object.First<WFEFoodItem>() is { } taste) Season(crop.Object.FirstOrAdd<WFEFoodItem>(), taste);
        // Machines and shops know by it what they get.
        crop.Object.FirstOrAdd<WFEDataHolder>().strings = example.Object.First<WFEDataHolder>()?.strings ?? "";
    }

    static void Fit(Collider? collider, Collider? like)
    {
        if (collider is BoxCollider box && like is BoxCollider other) (box.Size, box.Offset) = (other.Size, other.Offset);
    }

    static void Handle(WFDraggableObject crop, WFDraggableObject example)
    {
        crop.Scale = example.Scale;
        crop.draggableOffset = example.draggableOffset;
        crop.draggableRotation = example.draggableRotation;
        crop.defaultRotation = example.defaultRotation;
        crop.recalcCollider = example.recalcCollider;
        crop.dropSound = example.dropSound;
        (crop.pointerDown, crop.pointerHold, crop.pointerUp) = (example.pointerDown, example.pointerHold, example.pointerUp);
        (crop.socketTags, crop.hoverTags) = (example.socketTags, example.hoverTags);
        crop.canBeDestroyed = example.canBeDestroyed;
    }

    static void Season(WFEFoodItem food, WFEFoodItem taste)
    {
        food.Enabled = true;
        food.foodSprite = taste.foodSprite;
        food.foodSprites = [.. taste.foodSprites];
        food.shrink = taste.shrink;
        food.eatParticleColor = taste.eatParticleColor;
        food.consumeDelay = taste.consumeDelay;
        food.currentState = taste.foodSprites.Count - 1;
        food.eatOnlyIfCooked = taste.eatOnlyIfCooked;
        food.canTakeWith = [.. taste.canTakeWith];
        (food.cookType, food.isCooked) = (taste.cookType, taste.isCooked);
        food.respawnFull = taste.respawnFull;
        food.isOnlyFood = taste.isOnlyFood;
        food.destroyAfterLastState = taste.destroyAfterLastState;
        (food.generalConsumeSound, food.customConsumeSound, food.stopPlayingSound) = (taste.generalConsumeSound, taste.customConsumeSound, taste.stopPlayingSound);
    }
}
