/*
 * Holds the scene references of the grab button; the crane listens to the clickable and starts the
 * claw's push.
 */
namespace Wrenfold.Custom;

/// <summary>Lets the crane grab.</summary>
[Record]
public sealed class TakeButton
{
    public Transform? spriteRendererPivot;
    public WFClickableObject? clickable;

    public Transform? SpriteRenderer => spriteRendererPivot;
    public WFClickableObject? Clickable { get => clickable; set => clickable = value; }
}
