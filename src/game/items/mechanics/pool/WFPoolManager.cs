namespace Wrenfold.Extensions;

/// <summary>Takes back what leaves play: a thing of this game begins anew where it stood at first.</summary>
[CommonManager]
public sealed class WFPoolManager : ManagerSingleton<WFPoolManager>
{
    /// <summary>The breath of sleepers.</summary>
    public SoundClip? sleepAudioGeneral, sleepAudioGirl, sleepAudioBaby;

    /// <summary>The crumbs of a bite.</summary>
    public SceneObject? foodParticle;

    public static void DestroyObject(WFBehaviour behaviour)
    {
        if (behaviour.Fill<WFDraggableObject>(out var draggable)) draggable.ResetToInitialPosition(true);
        else behaviour.Active = false;
    }
}
