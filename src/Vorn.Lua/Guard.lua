-- The Lua side of the border to C#.
-- No error may be raised by C# itself: Lua's jump over managed frames hangs the runtime. A bound function therefore
-- returns the text of its failure, and the functions here raise it, at the line of the script that called.

local native, traceback, sethook, environment = ...
local error, type, tostring = error, type, tostring
local rawget, rawset, setmetatable = rawget, rawset, setmetatable
local gmatch, concat, integer, pack, rawload = string.gmatch, table.concat, math.type, table.pack, load

-- What `find` says about a member; a number from 0 up is a method with that many arguments and at most one result.
local SEVERAL, VALUE, CONSTANT = -1, -2, -3
local READ, WRITE, STATIC_READ, STATIC_WRITE = 0, 1, 2, 3

-- Calls -----------------------------------------------------------------------------------------------------------

-- fixed[n] wraps a bound function f with n arguments and at most one result: f returns the result, or nil and the
-- failure. Fixed arguments are much cheaper than "...".
local fixed = {}
for n = 0, 12 do
  local names = {}
  for i = 1, n do names[i] = "a" .. i end
  fixed[n] = rawload(([[
    local error = ...
    return function(f)
      return function(@)
        local v, e = f(@)
        if e then error(e, 2) end
        return v
      end
    end]]):gsub("@", concat(names, ", ")), "=guard", "t")(error)
end

-- For bound functions with any number of results. They return the failure or nil, and then the results.
local function pass(e, ...)
  if e then error(e, 2) end
  return ...
end

local function guard(f, kind)
  if kind ~= SEVERAL then return fixed[kind](f) end
  return function(...) return pass(f(...)) end
end

local find, walk, text = guard(native.find, SEVERAL), guard(native.walk, SEVERAL), guard(native.text, 1)

-- Objects: one metatable for each C# class. A member is looked up in C# at its first use. -------------------------

-- A static method is also found on the objects of its class, so that scripts need not know which methods are static.
local function shared(id, k)
  local f, kind = find(id, k, STATIC_READ)
  if k == "new" or not kind or kind == VALUE or kind == CONSTANT then return nil end
  f = guard(f, kind)
  return function(o, ...)
    if type(o) ~= "userdata" then error(k .. ": needs an object before ':'", 2) end
    return f(...)
  end
end

local function class(id, name, item, setitem, call)
  local methods, readers, writers = {}, {}, {}
  local meta = {__name = name, __metatable = false, __tostring = text}

  local function read(o, k)
    local method = methods[k]
    if method then return method end
    local reader = readers[k]
    if reader == nil then
      if type(k) ~= "string" then return nil end
      local f, kind = find(id, k, READ)
      if not kind then
        method = shared(id, k)
      elseif kind ~= VALUE then
        method = guard(f, kind)
      end
      if method then
        methods[k] = method
        return method
      end
      reader = f or false          -- a missing member reads as nil, so that scripts can ask for it
      readers[k] = reader
    end
    if reader then
      local v, e = reader(o)
      if e then error(e, 2) end
      return v
    end
  end

  local function write(o, k, v)
    local writer = writers[k]
    if not writer then
      writer = find(id, k, WRITE)
      if not writer then error(name .. " has no member '" .. tostring(k) .. "' to write", 2) end
      writers[k] = writer
    end
    local _, e = writer(o, v)
    if e then error(e, 2) end
  end

  if item then                     -- lists and maps: a string key reads a member, or else an entry
    function meta.__index(o, k)
      if type(k) == "string" then
        local v = read(o, k)
        if v ~= nil then return v end
      end
      local v, e = item(o, k)
      if e then error(e, 2) end
      return v
    end
    function meta.__newindex(o, k, v)
      local _, e = setitem(o, k, v)
      if e then error(e, 2) end
    end
  else
    meta.__index, meta.__newindex = read, write
  end
  if call then meta.__call = guard(call, SEVERAL) end
  return meta
end

-- Classes: global tables with the static members, the constructor "new" and nested classes. -----------------------

local ids, tables, paths, readers, writers = {}, {}, {}, {}, {}
local statics = {__metatable = false, __tostring = function(t) return paths[t] end}

function statics.__index(t, k)
  local reader = readers[t][k]
  if reader == nil then
    if type(k) ~= "string" then return nil end
    local f, kind = find(ids[t], k, STATIC_READ)
    if kind and kind ~= VALUE then
      if kind ~= CONSTANT then f = guard(f, kind) end
      rawset(t, k, f)
      return f
    end
    reader = f or false
    readers[t][k] = reader
  end
  if reader then
    local v, e = reader()
    if e then error(e, 2) end
    return v
  end
end

function statics.__newindex(t, k, v)
  local writer = writers[t][k]
  if not writer then
    writer = find(ids[t], k, STATIC_WRITE)
    if not writer then error(paths[t] .. " has no member '" .. tostring(k) .. "' to write", 2) end
    writers[t][k] = writer
  end
  local _, e = writer(v)
  if e then error(e, 2) end
end

local function define(id, path)
  local t = environment
  for name in gmatch(path, "[^.]+") do
    local inner = rawget(t, name)
    if type(inner) ~= "table" then
      inner = {}
      rawset(t, name, inner)
    end
    t = inner
  end
  ids[t], tables[id], paths[t], readers[t], writers[t] = id, t, path, {}, {}
  setmetatable(t, statics)
end


-- Plain values: vectors and colours are tables of numbers with arithmetic. -----------------------------------------

local function plain(name, ...)
  local fields, meta = {...}, {__name = name}
  local function all(pattern, between)
    local parts = {}
    for i, field in ipairs(fields) do parts[i] = pattern:gsub("%$", field) end
    return concat(parts, between or ", ")
  end
  rawload(([[
    local meta, type, setmetatable = ...
    local function new(<$>) return setmetatable({<$ = $>}, meta) end
    function meta.__add(a, b) return new(<a.$ + b.$>) end
    function meta.__sub(a, b) return new(<a.$ - b.$>) end
    function meta.__mul(a, b)
      if type(b) == "number" then return new(<a.$ * b>) end
      if type(a) == "number" then return new(<a * b.$>) end
      return new(<a.$ * b.$>)
    end
    function meta.__div(a, b)
      if type(b) == "number" then return new(<a.$ / b>) end
      return new(<a.$ / b.$>)
    end
    function meta.__unm(a) return new(<-a.$>) end
    function meta.__eq(a, b) return {a.$ == b.$} end
    function meta.__tostring(a) return "(" .. [a.$] .. ")" end
    if "]] .. name .. [[" == "Quaternion" then
      function meta.__mul(a, b)      -- the turn b, then the turn a
        return new(a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
                   a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z)
      end
    end]])
    :gsub("<(.-)>", all)
    :gsub("{(a.-)}", function(p) return all(p, " and ") end)
    :gsub("%[(a.-)%]", function(p) return all(p, " .. ', ' .. ") end), "=" .. name, "t")(meta, type, setmetatable)
  return meta
end

-- What scripts find besides Lua's own functions. -------------------------------------------------------------------

IsAlive, Destroy = guard(native.alive, 1), guard(native.destroy, 1)

-- Goes over the elements of a C# collection, except nulls and destroyed objects:
-- `for value, index in each(list)`, `for key, value in each(map)`.
function each(collection)
  local items, keys = walk(collection)
  local i = -1
  return function()
    while true do
      i = i + 1
      if i >= items.Count then return nil end
      local v = items[i]
      if v ~= nil then
        if keys then return keys[i], v end
        return v, i
      end
    end
  end
end

-- For xpcall: adds to the text of an error the calls that led to it.
environment.traceback = traceback

function print(...)
  local parts = pack(...)
  for i = 1, parts.n do parts[i] = tostring(parts[i]) end
  native.print(concat(parts, "\t"))
end

-- Scripts are text from the game's bundles: no files, no processes, no byte code.
function load(chunk, name, _, ...) return rawload(chunk, name, "t", ...) end
os = {time = os.time, date = os.date, clock = os.clock, difftime = os.difftime}
string.dump, dofile, loadfile = nil, nil, nil

-- Limits: a call that does not end, or that fills the memory, ends with an error. ----------------------------------

local CHECK_EVERY = 10000 -- instructions
local MOST_KILOBYTES = 256 * 1024
local collectgarbage, rawrep, rawcreate, rawwrap = collectgarbage, string.rep, coroutine.create, coroutine.wrap

local function full()
  if collectgarbage("count") <= MOST_KILOBYTES then return false end
  collectgarbage()
  return collectgarbage("count") > MOST_KILOBYTES
end

local function watch()
  if native.overdue() then
    sethook(watch, "", 1) -- a script that catches the error meets it again at its next instruction
    error("the script runs too long", 2)
  end
  sethook(watch, "", CHECK_EVERY)
  if full() then error("the script uses too much memory", 2) end
end

-- A few instructions can take much memory, so each round of the collector brings a check too.
local sentinel = {}
function sentinel.__gc()
  sethook(watch, "", 1)
  setmetatable({}, sentinel)
end

setmetatable({}, sentinel)
sethook(watch, "", CHECK_EVERY)

-- Each coroutine has a hook of its own.
local function watched(body)
  if type(body) ~= "function" then return body end
  return function(...)
    sethook(watch, "", CHECK_EVERY)
    return body(...)
  end
end

function coroutine.create(body) return rawcreate(watched(body)) end
function coroutine.wrap(body) return rawwrap(watched(body)) end

function string.rep(piece, count, between)
  local kilobytes = (#tostring(piece) + #tostring(between or "")) / 1024 * count
  if collectgarbage("count") + kilobytes > MOST_KILOBYTES and kilobytes > 1024 then
    error("the script uses too much memory", 2)
  end
  return rawrep(piece, count, between)
end

-- What C# uses, in the order of LuaHost.Helper. --------------------------------------------------------------------

local function fault(e)            -- text and trace of an error, parted by a zero
  return tostring(e) .. "\0" .. traceback(nil, 2)
end

local function get(t, k) return t[k] end
local function set(t, k, v) t[k] = v end
local function length(t) return #t end

local function at(path)
  local v = environment
  for name in gmatch(path, "[^.]+") do
    if type(v) ~= "table" and type(v) ~= "userdata" then return nil end
    v = v[name]
  end
  return v
end

return fault, get, set, length, tostring, at, class, define, plain, ids, tables
