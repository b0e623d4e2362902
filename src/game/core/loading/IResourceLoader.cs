/*
 * Lets components load and release things by identifier without knowing their source.
 */
namespace Wrenfold.Core;

public interface IResourceLoader
{
    EngineObject? Load(RuntimeResourceIdentifier? id);
    void Unload(RuntimeResourceIdentifier? id);
}
