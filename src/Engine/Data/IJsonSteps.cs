namespace Engine;

/// <summary>Steps that a record runs before it is written as JSON and after it was read, also when it is nested in another record or an array.</summary>
public interface IJsonSteps
{
    void BeforeWrite() { }
    void AfterRead() { }
}
