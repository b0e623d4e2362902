namespace Wrenfold.Custom.Street;

/// <summary>What lands here can be touched, whatever became of it on its way.</summary>
public sealed class WFCStreetEnableColliderOfFallenItem : WFBehaviour
{
    protected override void ContactBegan(Contact contact)
    {
        var item = contact.Other.Object;
        if (item.First<WFDraggableObject>() != null && item.First<BoxCollider>() is { } box) box.Enabled = true;
    }
}
