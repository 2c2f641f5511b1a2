namespace Lanting;

/// <summary>An object that writes itself into a new node of the save tree. The way back is a constructor that takes such a node.</summary>
public interface IStorable
{
    StorageDictionary Serialize();
}
