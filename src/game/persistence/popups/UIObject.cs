/*
 * Shows and hides an interface object through its active state and gives access to its picture.
 */
namespace Wrenfold.Core;

/// <summary>A part of the shell's own interface.</summary>
public class UIObject : Behaviour
{
    public string uniqueID = "";

    public bool Active { get => Object.Active; set => Object.Active = value; }

    public PictureElement? ObjectImage
    {
        get => Object.First<PictureElement>();
        set
        {
            // Takes over the sprite alone and keeps its own element; without a live picture on
            // both sides nothing changes.
            if (ObjectImage is { } own && value.Live() is { } given) own.Sprite = given.Sprite;
        }
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;
}
