namespace SceneMeta;

/// <summary>What belongs to a scene as a whole: assets, components and tags.</summary>
public sealed class SceneMetaBehaviour : Behaviour
{
    [Stored] List<EngineObject> _objects = [];
    [Stored] List<string> _tags = [];

    public IReadOnlyList<EngineObject> Objects => _objects;
    public IReadOnlyList<string> Tags => _tags;

    public IEnumerable<T> GetAttachedObjects<T>() => _objects.OfType<T>();

    public bool TryGetAttachedObject<T>(out T? result) where T : class => (result = _objects.OfType<T>().FirstOrDefault()) != null;

    public bool HaveTag(string tag) => _tags.Contains(tag);
}
