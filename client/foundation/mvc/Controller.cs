/*
 * Maps notification names to factories and hooks into the view: the first registration of a name
 * adds an observer that calls ExecuteCommand, which looks up the factory and runs the command it
 * makes. The shared instance is created on first use and takes View.Instance in its constructor.
 * m_syncRoot guards the map, and m_staticSyncRoot guards the creation and reset of the instance.
 */
using System.Collections.Generic;
using System.Threading;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Ketch.Core;

/// <summary>Runs a new command object for each notification that has a command.</summary>
public class Controller : IController
{
    private static volatile IController? m_instance;
    private static readonly Lock m_staticSyncRoot = new();

    protected IView m_view = null!;
    private readonly Dictionary<string, CreateCommandDelegate> m_commandMap = [];
    private readonly Lock m_syncRoot = new();

    protected Controller() => InitializeController();

    public static IController Instance
    {
        get
        {
            if (m_instance == null)
                lock (m_staticSyncRoot) m_instance ??= new Controller();
            return m_instance;
        }
    }

    /// <summary>Removes all commands.</summary>
    public static void ResetStatic()
    {
        lock (m_staticSyncRoot) m_instance = null;
    }

    public virtual void ExecuteCommand(INotification notification)
    {
        CreateCommandDelegate? factory;
        // The lock covers just the lookup, so the command runs outside it and does not block other
        // threads that register or remove commands.
        lock (m_syncRoot) factory = m_commandMap.GetValueOrDefault(notification.Name);
        factory?.Invoke().Execute(notification);
    }

    /// <summary>Registers a command, which replaces an earlier one for the same notification.</summary>
    public virtual void RegisterCommand(string notificationName, CreateCommandDelegate factory)
    {
        lock (m_syncRoot)
        {
            // One observer per name is enough, since ExecuteCommand looks up the factory at each
            // delivery and so finds a replaced one.
            if (!m_commandMap.ContainsKey(notificationName))
                m_view.RegisterObserver(notificationName, new Observer(ExecuteCommand, this));
            m_commandMap[notificationName] = factory;
        }
    }

    public virtual bool HasCommand(string notificationName)
    {
        lock (m_syncRoot) return m_commandMap.ContainsKey(notificationName);
    }

    public virtual void RemoveCommand(string notificationName)
    {
        lock (m_syncRoot)
        {
            // The controller was given to the observer as its context, so the same object is
            // passed here to identify it. An unknown name leaves the view untouched.
            if (m_commandMap.Remove(notificationName)) m_view.RemoveObserver(notificationName, this);
        }
    }

    /// <summary>
    /// Called by the constructor, so an override runs before the constructor body of its own class.
    /// </summary>
    protected virtual void InitializeController() => m_view = View.Instance;
}
