using Wrenfold.Custom.Home;

namespace Wrenfold.Custom.Street;

/// <summary>A fridge with two shelves. What holds the magnets on its door is one object.</summary>
public sealed class WFCStreetFridgeMagnets : WFCHomeFridgeMagnets
{
    public SceneObject? fridgeSocket1, fridgeSocket2, socket;

    protected override void Created()
    {
        fridgeSockets = [fridgeSocket1!, fridgeSocket2!];
        magnetSocket = [socket!];
    }
}
