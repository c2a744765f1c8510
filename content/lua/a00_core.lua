-- What the other scripts build on: classes, jobs that wait for something, forms, and short names for the client's
-- facades.

Conf = ScriptInterface.ConfigMgrInterface
Mod = ScriptInterface.GameModule
UI = ScriptInterface.UIScriptInterface
Send = ScriptInterface.GameSend
Func = ScriptInterface.UserFunc
Sound = ScriptInterface.AudioInterface

-- Makes the global class of that name, and returns it. The client creates an object with <name>.new(...), and finds the
-- members in the object's entry "mt".
function Class(name, base)
  local class = setmetatable({}, {__index = base})
  _G[name] = class
  class.new = function(...)
    local object = setmetatable({mt = class}, {__index = class})
    if class.Init then
      object:Init(...)
    end
    return object
  end
  return class
end

-- The base of all screens. Each widget that the template lists in "arControlRef" becomes a member.
Class("View")

function View:Init(node)
  self.node = node
  node:AutoBindRefCtrl(self)
end

-- Called by the form. A screen that has something to do when it is shown or hidden defines its own.
function View:OnShow() end
function View:OnHide() end

local jobs = {}
local forms = {}

local function resultOrComplaint(succeeded, ...)
  if succeeded then
    return ...
  end
  LogMgr.LogOnce(LogMgr.LOG_LUA, tostring((...)))
end

-- Calls a function and returns its results. An error is logged, and the caller goes on.
function Try(act, ...)
  return resultOrComplaint(xpcall(act, traceback, ...))
end

-- Does something once, as soon as a condition holds. Of several jobs that are due in the same frame, the one that was
-- added last comes first.
function When(condition, action)
  jobs[#jobs + 1] = {condition = condition, action = action}
end

-- Called every frame. An action may call Forget, which drops the other jobs: "job" can then be nil.
function RunJobs()
  for i = #jobs, 1, -1 do
    local job = jobs[i]
    if job and Try(job.condition) then
      table.remove(jobs, i)
      Try(job.action)
    end
  end
end

-- Drops all jobs, and forgets the forms. To be called before the mode changes, since forms are destroyed with the view
-- that they were loaded into.
function Forget()
  jobs = {}
  forms = {}
end

-- Shows a form, and loads it if necessary. Layers from 1 up are modal.
function Show(name, layer, fps)
  if not IsAlive(forms[name]) then
    forms[name] = UI.LoadForm("", name, layer or 0)
  end
  UI.ShowForm(forms[name], layer or 0, fps)
end

function Hide(name)
  if IsAlive(forms[name]) then
    UI.HideForm(forms[name])
  end
end
