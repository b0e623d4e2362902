/*
 * Nudges the left and right sprites of a pair of shoes to suit the wearer's body type, gender and
 * posture. Putting the shoes on subscribes to the wearer's state changes; the equipping and each
 * later change start a delayed pass over shoeModules, which adds the matching offsets. Taking them
 * off stops that pass and drops the subscription.
 */
namespace Wrenfold.Extensions;

/// <summary>Corrects where a certain pair of shoes sits on certain feet.</summary>
public sealed class WFEShoesPositionHandler : Behaviour
{
    [Record]
    public sealed class ShoeModule
    {
        public CharacterBodyType bodyType;

        /// <summary>Counts for adults only.</summary>
        public CharacterGender gender;
        public CharState state;
        public Vector2 rightOffset, leftOffset;
        public float rightRotation, leftRotation;
    }

    public ShoeModule[] shoeModules = [];
    readonly OneRun correction;
    WFEShoes? shoes;
    WFECharacterController? character;

    public WFEShoesPositionHandler() => correction = new(this);

    protected override void Started()
    {
        if (Object.First<WFEShoes>() is not { } found) return;
        shoes = found;
        found.OnEquip += OnEquip;
        found.OnUnequip += OnUnequip;
        AtEnd(() =>
        {
            found.OnEquip -= OnEquip;
            found.OnUnequip -= OnUnequip;
        });
        // Shoes that somebody wears already would otherwise stay uncorrected until they were next
        // put on.
        if (found.Character != null) OnEquip(found);
    }

    protected override void Removed() => Forget();

    void OnEquip(object sender)
    {
        Forget();
        if (shoes!.Character is not { } wearer) return;
        character = wearer;
        wearer.OnStateChanged += SetProperties;
        SetProperties(wearer.charState);
    }

    void OnUnequip(object sender)
    {
        correction.Stop();
        Forget();
    }

    /// <summary>
    /// Clears the field even when the wearer is gone, so that a pass still waiting for its frame
    /// finds nobody and ends.
    /// </summary>
    void Forget()
    {
        if (character.Live() is { } left) left.OnStateChanged -= SetProperties;
        character = null;
    }

    void SetProperties(CharState state) => correction.Start(IE_SetProperties());

    /// <summary>A frame later, when the feet have their places.</summary>
    Steps IE_SetProperties()
    {
        yield return Wait.Frame;
        if (character.Live() is not { } wearer || wearer.charState == CharState.Sleeping) yield break;
        // No break follows a match: rows for the same body and state add up, so turns of 5 and 3
        // give 8.
        foreach (var module in shoeModules)
        {
            if (module.bodyType != wearer.bodyType || module.state != wearer.charState) continue;
            if (module.bodyType == CharacterBodyType.Adult && module.gender != wearer.gender) continue;
            Shift(shoes!.shoesStates.RightRenderer, module.rightOffset, module.rightRotation);
            Shift(shoes.shoesStates.LeftRenderer, module.leftOffset, module.leftRotation);
        }
    }

    static void Shift(SpriteDisplay? display, Vector2 offset, float turn)
    {
        if (display.Live() is not { } shoe) return;
        // Added to where the sprite stands now, so a row holds differences and zeros change
        // nothing.
        shoe.Transform.LocalPosition += offset.At(0);
        shoe.Transform.LocalAngles += new Vector3(0, 0, turn);
    }
}
